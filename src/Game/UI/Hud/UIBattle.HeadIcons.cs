namespace ZyQ;

/// <summary>The head icons of all heroes.</summary>
public partial class UIBattle
{
    /// <summary>The heroes of the dungeon up to this place in the registry stand in the left group.</summary>
    private const int LastOfLeftGroup = 5;

    private const float BetweenSides = 80;
    private const float BetweenHeads = 8;

    /// <summary>The templates of both sides.</summary>
    public ReliveIcon Relive_Self_T, Relive_Enemy_T;

    [Authored] public Sprite[] becomeGhost_IconLis;

    public readonly Dictionary<Player, ReliveIcon> playerDic = new();

    public void FindReliveUI()
    {
        string own = GameManager.Ins.IsAbysmDungeonBattleGameMode ? "AD_Top_Head_Group/Relive_Self" : "Top_Head_Group/Relive_Self";
        Relive_Self_T = Child(own).Get<ReliveIcon>();
        Relive_Enemy_T = Child("Top_Head_Group/Relive_Enemy").Get<ReliveIcon>();
        // Where everybody fights alone there are no sides to tell apart, and both groups make one row.
        Child("Top_Head_Group").Get<ListLayout>().Spacing = new Vec2(GameManager.Ins.IsDungeonBattleGameMode ? BetweenHeads : BetweenSides, 0);
    }

    /// <summary>Makes or refreshes the hero's icon. With a ghost's name the ghost's picture is shown.</summary>
    public void ShowReliveCDIcon(Player player, int countDownCount, int index, string ghostHeadStr)
    {
        if (playerDic.TryGetValue(player, out var icon) && icon.Alive() is not null)
        {
            icon.ChangeHP((float)player.CurHPPercent);
            icon.ChangeXP(player.CurXPPercent);
            icon.Show(string.IsNullOrEmpty(ghostHeadStr) ? player.headIcon : becomeGhost_IconLis[0], countDownCount, true);
            if (player.IsDead)
                icon.ShowCDText(true);
            return;
        }
        bool isOwn = GameManager.Ins.IsMainPlayerCamp(player.camp);
        var template = isOwn ? Relive_Self_T : Relive_Enemy_T;
        icon = Scene.Clone(template.Object).Get<ReliveIcon>();
        player.icon = icon;
        playerDic[player] = icon;
        icon.Object.SetParent(GroupFor(template, isOwn, index).Object, keepWorld: false);
        if (GameManager.Ins.IsAbysmDungeonBattleGameMode)
        {
            icon.force_Text.Object.Parent.SetActive(true);
            icon.ChangeForce(player.Force);
        }
        icon.Show(player.headIcon, countDownCount, true);
        icon.ShowCDText(false);
    }

    public void ShowAttackPlayerKillAni(Player player)
    {
        if (player.Alive() is not null && playerDic.TryGetValue(player, out var icon))
            icon.Alive()?.killHeroAni.Restart();
    }

    private Transform GroupFor(ReliveIcon template, bool isOwn, int index)
    {
        if (GameManager.Ins.IsAbysmDungeonBattleGameMode)
            return Relive_Self_T.meGroup;
        if (GameManager.Ins.IsDungeonBattleGameMode)
            return index > LastOfLeftGroup ? template.enemyGroup : template.meGroup;
        return isOwn ? template.meGroup : template.enemyGroup;
    }

    private void ClearHeadIcons()
    {
        playerDic.Clear();
        Empty(Relive_Self_T.meGroup);
        if (GameManager.Ins.IsAbysmDungeonBattleGameMode)
            return;
        Empty(Relive_Self_T.enemyGroup);
        Empty(Relive_Enemy_T.meGroup);
        Empty(Relive_Enemy_T.enemyGroup);
    }

    private static void Empty(Transform group)
    {
        foreach (var child in group.Object.Children)
            child.Destroy();
    }
}
