/*
 * Shows one battle, either as a table of both sides or as the record of a single player. Open
 * keeps the battle and its owner in static fields, empties the old details, opens the page and
 * asks for new ones. Refresh then draws whatever details GameData holds. SideColor and HonourSigns
 * fill columns of the player rows, and SideColor asks ReportPage for the colour, which depends on
 * the owner.
 */
using rowpak;

namespace ZyQ;

/// <summary>One battle in detail: how it ended, and what everybody did there.</summary>
public class ReportPage : Component
{
    private const int Wait = 10;

    /// <summary>
    /// Static, because Open sets it before it has a page to hand it to.
    /// </summary>
    private static PlayerFightData fight;

    /// <summary>Whose battle it was.</summary>
    private static int owner;

    [Authored] public Text result;
    [Authored] public Text length;
    [Authored] public Image mode;
    [Authored] public Text modeName;
    [Authored] public Rows players;
    [Authored] public SceneObject alone;

    /// <summary>Heads of columns that only battles of teams have.</summary>
    [Authored] public SceneObject teamHeads;

    public static void Open(PlayerFightData opened, int userId)
    {
        (fight, owner) = (opened, userId);
        // Both lists are emptied before the page opens, or it could show the players of the battle
        // opened before.
        DataManager.GameData.ClearPlayerParticularFR();
        DataManager.GameData.ClearPlayerParticulaDG();
        UIManager.Ins.Alive()?.OpenPage(UI.UI_BattleReport);
        UIEventSystem.DispachEvent(ZyQUIEvent.FightLogDetailsReq, fight.BId, userId, (game.GameMode)fight.GameMode, fight.FightResult, Wait);
    }

    /// <summary>As on the battlefield, his own side is the blue one.</summary>
    public static Color ColourOf(PlayerParticularFR player) => IsOnHisSide(player) ? GameArt.Blue : GameArt.Red;

    [Scripted]
    public void Refresh()
    {
        // Nothing can be drawn until Open has named a battle.
        if (fight is null)
            return;
        var data = DataManager.GameData;
        (result.Value, result.Color) = FightSigns.Of(fight.FightResult, fight.Rank);
        var (sign, name) = FightSigns.Of((game.GameMode)fight.GameMode);
        GameArt.Show(mode, GameArt.Mode(sign));
        Languages.Follow(modeName, name);
        // The details decide the layout, not the game mode. While both lists are empty the page
        // takes the form for teams, with no rows and no length.
        bool isAlone = data.PlayerParticulaDG.Count > 0;
        alone.SetActive(isAlone);
        teamHeads.SetActive(!isAlone);
        players.SetActive(!isAlone);
        length.Value = isAlone ? data.PlayerParticulaDG[0].DataTime : data.PlayerParticularFR.Count > 0 ? data.PlayerParticularFR[0].DurationTime : "";
        if (isAlone)
            (alone.Get<RecordView>().Alive() ?? alone.Add<RecordView>()).Show(data.PlayerParticulaDG[0]);
        else
            players.Show([.. data.PlayerParticularFR.FindAll(IsOnHisSide), .. data.PlayerParticularFR.FindAll(static player => !IsOnHisSide(player))]);
    }

    /// <summary>
    /// The owner's own row tells which camp is his. If he is not among the players, the camp is
    /// compared with null, and the others count as the other side.
    /// </summary>
    private static bool IsOnHisSide(PlayerParticularFR player) => player.Camp == DataManager.GameData.GetPlayerParticularFRByuserId(owner)?.Camp;
}

/// <summary>The colour of a player's side behind his row.</summary>
public class SideColor : Component, IShowsColumn
{
    [Authored] public Image plate;

    /// <summary>
    /// The colour depends on the whole record and not on the column, so the rows must be
    /// PlayerParticularFR.
    /// </summary>
    void IShowsColumn.Show(DataObject record, DataField column) =>
        plate.Color = ReportPage.ColourOf((PlayerParticularFR)record).WithAlpha(0.45f);
}

/// <summary>The signs of the honours that somebody won in the battle.</summary>
public class HonourSigns : Component, IShowsColumn
{
    [Authored] public Image[] signs = [];

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        // An honour counts as won when the player's Honour contains the name of its icon.
        // ShownHonours puts the best first, so when there are more honours than signs the lesser
        // ones are left out. With two honours and five signs, the last three signs are given null.
        var won = ShownHonours.Of(honour => ((PlayerParticularFR)record).Honour.Contains(honour.HonorIcon));
        for (int i = 0; i < signs.Length; i++)
            GameArt.Show(signs[i], i < won.Count ? GameArt.Honour(won[i]) : null);
    }
}
