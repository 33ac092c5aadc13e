using System.Globalization;

namespace ZyQ;

/// <summary>How the match is won: beside its score, all the time.</summary>
public partial class UIBattle
{
    private const int ArenaGoal = 190, SpringGoal = 191, RuinsGoal = 192, MawGoal = 193;

    [Authored] public Text goalLine;

    private void ShowGoalLine()
    {
        var root = GameManager.Ins;
        int textId = root.IsForceRiteMode ? SpringGoal
            : root.IsDungeonBattleGameMode ? RuinsGoal
            : root.IsAbysmDungeonBattleGameMode ? MawGoal
            : ArenaGoal;
        var tuning = DataManager.Constant;
        goalLine.Value = string.Format(CultureInfo.InvariantCulture, Lang.Text(textId), tuning.Fr__WinMineral, tuning.Fr__Count);
    }
}
