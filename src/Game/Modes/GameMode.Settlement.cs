using ZyQBase;

namespace ZyQ;

public partial class GameMode
{
    public bool isSetBattleSettleFromServer;

    /// <summary>Takes the server's result once it is there, once per round.</summary>
    public void SetBattleSettleInfoFromServer() { /*shape*/ }

    public void SetBattleInfo(game.BattleInfo binfo) { /*shape*/ }

    /// <summary>The i-th member is the i-th hero of the camp.</summary>
    public void SetBattlePlayerInfo(List<game.BattleMember> team, Camp camp) { /*shape*/ }

    public void SetDungeonBattleInfo(game.GankInfo ginfo) { /*shape*/ }
    public int GetAbysmScore(List<game.BattleMember> team, Camp camp, game.BattleMember member) => default /*shape*/;
}
