namespace ZyQ;

/// <summary>The bots' behaviour trees.</summary>
public partial class GameManager
{
    /// <summary>Every tree added in this battle; the lockstep loop ticks a third of them each step.</summary>
    public static List<TreeRunner> bts = new();

    /// <summary>The tree that takes over an idle human player.</summary>
    public static string managedAIAsset;

    public TreeRunner AddAIComponent(Player player, string assetName)
    {
        if (player.Alive() is null || string.IsNullOrEmpty(assetName))
            return null;
        var runner = player.Object.Add<TreeRunner>(enabled: false);
        runner.Tree = ResourceMgr.Instance.GetObj<TreeDef>(poolConfigs.AIPath + assetName, assetName, false);
        runner.RestartWhenComplete = true;
        player.AIComp = runner;
        bts.Add(runner);
        return runner;
    }

    public void RemoveAIComponent(Player player)
    {
        var runner = player.AIComp.Alive();
        player.AIComp = null;
        if (runner is null)
            return;
        runner.Enabled = false;
        bts.Remove(runner);
        runner.DestroyNow();
    }

    public void EnableAllAITrees() => SwitchTrees(true);

    public void DisableAllAITrees() => SwitchTrees(false);

    private static void SwitchTrees(bool on)
    {
        foreach (var runner in bts)
        {
            if (runner.Alive() is not null)
                runner.Enabled = on;
        }
    }

    private string ChooseTree(int userId, Camp camp, int mode)
    {
        var tutorial = Entry(DataManager.Constant.AI_Tutorial, mode);
        string master = tutorial?.MasterAIAsset;
        if (isPracticeMode)
        {
            switch (practiceDifficultyLevel)
            {
                case AIDifficultyLevel.Custom:
                    string chosen = userId == loginServerID ? mainPlayerTestAIAsset : otherPlayerTestAIAsset;
                    return string.IsNullOrEmpty(chosen) ? master : chosen;
                case AIDifficultyLevel.Novice:
                    return camp == mainPlayerCamp ? master : tutorial?.NoviceAIAsset;
                default:
                    return master;
            }
        }
        if (DataManager.GameData.GetRobotRandomDataInfoByBotID(userId) is not { } bot)
            return master;
        return CurGameMode switch
        {
            GameModeType.ForceRite => bot.ForceAI,
            GameModeType.MOBA => bot.VAAI,
            GameModeType.Dungeon => bot.DungeonAI,
            GameModeType.AbysmDungeon => bot.ADAI,
            _ => null,
        };
    }

    private static T Entry<T>(List<T> list, int index) where T : class =>
        list is not null && index >= 0 && index < list.Count ? list[index] : null;
}
