using ZyQBase;

namespace ZyQ;

/// <summary>How far the round's loading is.</summary>
public partial class GameManager
{
    /// <summary>Loading tips not shown yet.</summary>
    public List<int> tipsIds = new();

    public bool IsLoading() => default /*shape*/;

    public bool IsAllLoadingDone() => default /*shape*/;

    public float GetLoadingProcess() => default /*shape*/;

    public bool IsLoadingFinished() => default /*shape*/;

    public void HeroLoadingDone() { }

    public int LoadTipsId(int mode) => default /*shape*/;

    public void PreloadPlayerSpawnPools(
        List<game.UserGameInfo> red,
        List<game.UserGameInfo> blue,
        List<game.UserGameInfo> pink,
        List<game.UserGameInfo> green,
        bool loadSkinWeaponPool)
    { /*shape*/ }

    public void PreloadHeroPool(game.UserGameInfo info, bool loadSkinWeaponPool) { /*shape*/ }
}
