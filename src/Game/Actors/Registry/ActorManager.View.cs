using ZyQBase;

namespace ZyQ;

public static partial class ActorManager
{
    public static void UpdateRender() { /*shape*/ }

    public static void CheckInMainPlayerView() { /*shape*/ }

    public static void CreatePlayerTowerHPBar() { /*shape*/ }

    public static void InitPlayersAndTowersMiniMapIcon() { /*shape*/ }
}
