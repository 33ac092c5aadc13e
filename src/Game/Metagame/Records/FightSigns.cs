/*
 * Turns a battle's mode and outcome into sign, text and colour, and fills a row of the battle log
 * with them. FightCell asks the two lookups of FightSigns, one by mode and one by result and
 * place, and sets its picture and texts from the answers.
 */
using rowpak;

namespace ZyQ;

/// <summary>How a battle is called, and what stands for it.</summary>
public static class FightSigns
{
    private const int DrawText = 122;
    private const int VictoryText = 120;
    private const int DefeatText = 121;
    private const int PlaceText = 124;

    private static readonly Color lost = new(1, 0.56f, 0.49f);
    private static readonly Color even = new(0.8f, 0.74f, 0.92f);

    /// <summary>
    /// A mode without a line of its own, MOBA among them, falls to the arena.
    /// </summary>
    public static (string Sign, int Name) Of(game.GameMode mode) => mode switch
    {
        game.GameMode.FORCERITE => ("ForceRite", 10103),
        game.GameMode.GANK => ("Dungeon", 10105),
        game.GameMode.ABYSMGANK => ("Abyss", 10107),
        _ => ("Arena", 10101),
    };

    /// <summary>
    /// The place changes the words but not the colour: a defeat at place 3 shows the place text
    /// with 3 in the colour of a defeat, while place 1 or 0 shows the word for the result.
    /// </summary>
    public static (string Text, Color Color) Of(FightResult result, int place)
    {
        var (text, color) = result switch
        {
            FightResult.Win => (VictoryText, GameArt.Gold),
            FightResult.Lose => (DefeatText, lost),
            _ => (DrawText, even),
        };
        return (place > 1 ? string.Format(System.Globalization.CultureInfo.InvariantCulture, Lang.Text(PlaceText), place) : Lang.Text(text), color);
    }
}

/// <summary>A row of the battle log: where, and how it ended.</summary>
public class FightCell : Component, IShowsColumn
{
    [Authored] public Image mode;
    [Authored] public Text modeName;
    [Authored] public Text result;

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        var fight = (PlayerFightData)record;
        var (sign, name) = FightSigns.Of((game.GameMode)fight.GameMode);
        GameArt.Show(mode, GameArt.Mode(sign));
        Languages.Follow(modeName, name);
        (result.Value, result.Color) = FightSigns.Of(fight.FightResult, fight.Rank);
    }
}
