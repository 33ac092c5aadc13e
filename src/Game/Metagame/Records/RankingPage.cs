/*
 * Lets the player choose a ranking, a hero and a country, and shows the list page by page. Each
 * choice goes through Show, which sets up the page and asks for the list from place 1. Ask sends
 * RankTopN, which Login answers by filling GameData, and Refresh then draws the rows and the own
 * place. OnUpdate asks for the next page from Login.startRank when the list is scrolled near its
 * end.
 */
using System.Globalization;

namespace ZyQ;

/// <summary>The ranking lists. The next page comes when the last rows are in sight.</summary>
public class RankingPage : Component
{
    private const int Wait = 10;
    private const int NowhereText = 1782;

    /// <summary>What can be compared, one toggle for each of <see cref="kinds"/>.</summary>
    [Authored] public Toggle[] choices = [];

    /// <summary>
    /// Matches choices by position and must be at least as long.
    /// </summary>
    [Authored] public game.RankType[] kinds = [];
    [Authored] public Rows players;
    [Authored] public Rows guilds;
    [Authored] public Text ownPlace;

    /// <summary>Whose stars are counted, and who is compared at all: a tap takes the next.</summary>
    [Authored] public Button heroChoice, countryChoice;

    [Authored] public Image heroPicture, countryPicture;

    private game.RankType shown;
    /// <summary>
    /// The id of a hero, or 0 for all of them.
    /// </summary>
    private int hero;

    /// <summary>Begins with the first, which is the whole world.</summary>
    private int country;

    /// <summary>
    /// Set by Ask and cleared by Refresh. Without it OnUpdate would ask for the same page again on
    /// every frame until the answer came.
    /// </summary>
    private bool isAsking;

    [Scripted]
    public void Begin()
    {
        // When no toggle is on, FindIndex gives -1 and the first is taken.
        int at = Math.Max(0, Array.FindIndex(choices, static choice => choice.IsOn));
        choices[at].IsOn = true;
        Show(kinds[at]);
    }

    /// <summary>A page of the list has come.</summary>
    [Scripted]
    public void Refresh()
    {
        isAsking = false;
        (IsOfGuilds ? guilds : players).Refresh();
        int place = Login.playerRanking;
        ownPlace.Value = place > 0 ? place.ToString(CultureInfo.InvariantCulture) : Lang.Text(NowhereText);
    }

    protected override void OnStart()
    {
        for (int i = 0; i < choices.Length; i++)
        {
            // Kept in a local of its own, because the handler runs after the loop, when i is
            // already past the end.
            var kind = kinds[i];
            choices[i].Changed.Add(isOn => { if (isOn && kind != shown) Show(kind); });
        }
        heroChoice.Clicked.Add(() =>
        {
            var heroes = DataManager.EnableSelectHeros;
            // The 0 for all heroes is not found, so -1 + 1 leads to the first hero. With heroes 5
            // and 8 the taps go 0, 5, 8 and back to 0.
            int at = heroes.FindIndex(row => row.Id == hero) + 1;
            hero = at < heroes.Count ? heroes[at].Id : 0;
            Show(shown);
        });
        countryChoice.Clicked.Add(() =>
        {
            country = (country + 1) % DataManager.GameData.CountryIconConfig.Count;
            Show(shown);
        });
    }

    protected override void OnUpdate()
    {
        var list = IsOfGuilds ? guilds : players;
        // An empty list is not asked to go on, since the first page comes from Show.
        if (!isAsking && !Login.endOfRequest && list.Records.Count > 0 && list.Get<ScrollView>().VerticalPosition < 0.05f)
            Ask(Login.startRank);
    }

    private bool CountsHeroes => shown == game.RankType.RANKTYPE_GLOBAL;

    private bool IsOfGuilds => shown is game.RankType.RANKTYPE_GUILD_HONOR or game.RankType.RANKTYPE_GUILD_ACTIVE;

    private void Show(game.RankType kind)
    {
        // Must be set first, as IsOfGuilds, CountsHeroes and Ask all read it.
        shown = kind;
        players.SetActive(!IsOfGuilds);
        guilds.SetActive(IsOfGuilds);
        heroChoice.SetActive(CountsHeroes);
        countryChoice.SetActive(!IsOfGuilds);
        GameArt.Show(heroPicture, hero == 0 ? GameArt.Named("Heroes") : GameArt.Head(DataManager.GameData.GetHeroInfoById(hero)));
        GameArt.Show(countryPicture, GameArt.Named(DataManager.GameData.CountryIconConfig[country].ContinentIcon));
        Ask(1);
    }

    private void Ask(int start)
    {
        isAsking = true;
        // The field country is a position in CountryIconConfig, while the server is sent the Id
        // found there. Guilds are not compared by country and send 0.
        int compared = IsOfGuilds ? 0 : DataManager.GameData.CountryIconConfig[country].Id;
        UIEventSystem.DispachEvent(ZyQUIEvent.RankTopN, shown, CountsHeroes ? hero : 0, compared, start > 1 ? 0 : Wait, start);
    }
}
