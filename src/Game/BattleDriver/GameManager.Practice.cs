using ZyQBase;

namespace ZyQ;

/// <summary>Rounds against bots, without a server.</summary>
public partial class GameManager
{
    public string spawnPlayerID;
    public string spawnPlayerSkinResID;
    public string spawnPlayerWeaponResID;
    public string spawnPlayerHeadWearResID;
    public string spawnPlayerForceResID;

    public bool isPracticeMode;
    public AIDifficultyLevel practiceDifficultyLevel = AIDifficultyLevel.Novice;

    public void StartPractice(GameModeType type) => StartPracticeByDifficultyLevel(type, AIDifficultyLevel.Master);

    public void StartPracticeByDifficultyLevel(GameModeType type, AIDifficultyLevel level) { /*shape*/ }

    public game.UserGameInfo BuildOfflineUserGameInfo(List<game.UserGameInfo> list, int userId, string name) => default /*shape*/;

    public game.UserGameInfo BuildOfflineMainPlayerUserGameInfo(RandomPlayerName names) => default /*shape*/;

    public int RandomChar() => default /*shape*/;

    public int RandomCountry() => default /*shape*/;
}
