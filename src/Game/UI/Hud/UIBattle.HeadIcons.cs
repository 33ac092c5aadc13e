using ZyQBase;

namespace ZyQ;

/// <summary>The head icons of all heroes.</summary>
public partial class UIBattle
{
    /// <summary>The templates of both sides.</summary>
    public ReliveIcon Relive_Self_T, Relive_Enemy_T;

    [Authored] public Sprite[] becomeGhost_IconLis;

    public readonly Dictionary<Player, ReliveIcon> playerDic = new();

    public void FindReliveUI() { /*shape*/ }

    /// <summary>Makes or refreshes the hero's icon. With a ghost's name the ghost's picture is shown.</summary>
    public void ShowReliveCDIcon(Player player, int countDownCount, int index, string ghostHeadStr) { /*shape*/ }

    public void ShowAttackPlayerKillAni(Player player) { /*shape*/ }
}
