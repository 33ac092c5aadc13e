using ZyQBase;

namespace ZyQ;

public partial class AbysmDungeonGameMode
{
    public int blueForceAmount;
    public int redForceAmount;
    public int pinkForceAmount;
    public int greenForceAmount;

    /// <summary>The ranking, highest first.</summary>
    public List<TeamForce> teamForceDicStart = new();

    /// <summary>Scratch list of one ranking pass.</summary>
    public List<TeamForce> teamForceDicSort = new();

    public void AddPlayerForce(Player player, int force) { /*shape*/ }
    public void RemovePlayerForce(Player player, int force) { /*shape*/ }
    public void OnForceChanged(bool isShowForceMax) { /*shape*/ }
    public void SetBattleFieldStatForceAmount() { /*shape*/ }

    /// <summary>Camps with equal totals share the lowest place of their tie.</summary>
    /// <param name="position">0 for the top of the ranking.</param>
    public RoundResult Rank(int position) => default /*shape*/;

    public struct TeamForce
    {
        /// <summary>The camp's number less one.</summary>
        public int team;

        public int force;
    }
}
