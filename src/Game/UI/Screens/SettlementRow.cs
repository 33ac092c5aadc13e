using System.Globalization;

namespace ZyQ;

/// <summary>What one player did in the battle.</summary>
public class SettlementRow : Component
{
    [Authored] public Image back;
    [Authored] public Image frame;
    [Authored] public Image head;
    [Authored] public Text playerName;
    [Authored] public Text heroName;
    [Authored] public Text kills;
    [Authored] public Text deaths;
    [Authored] public Text assists;
    [Authored] public Text damage;
    [Authored] public SceneObject crown;
    [Authored] public Text place;

    /// <summary>Only where force decides.</summary>
    [Authored] public Text force;

    /// <summary>Only where the last one standing wins.</summary>
    [Authored] public Text lasted;

    /// <summary>The first honours; more don't fit.</summary>
    [Authored] public Image[] honours;

    [Authored] public SettlementTies ties;

    /// <summary>Below this share of the full height a row has room for one line only.</summary>
    private const float TwoLines = 0.8f;

    private const int StillStanding = 206;

    private static readonly Color stranger = new(0.43f, 0.35f, 0.58f);

    /// <summary>The share is that of the full height.</summary>
    public void Show(BattleResult result, bool isBest, bool hasTeams, bool showsForce, float share)
    {
        Shrink(share);
        var hero = DataManager.GameData.GetHeroInfoById(result.Player.heroId);
        back.Color = Color.Lerp(hasTeams ? GameArt.Seen(result.Camp) : result.IsMe ? GameArt.Blue : stranger, Color.Black, 0.25f).WithAlpha(0.82f);
        frame.Enabled = result.IsMe;
        GameArt.Show(head, GameArt.Head(hero));
        playerName.Value = result.Player.matchUserInfo.roleName;
        playerName.Color = result.IsMe ? GameArt.Gold : Color.White;
        Languages.Follow(heroName, hero?.NameId ?? 0);
        Write(kills, result.Kills);
        Write(deaths, result.Deaths);
        Write(assists, result.Assists);
        Write(damage, result.Damage);
        place.Value = result.Place > 0 ? result.Place.ToString(CultureInfo.InvariantCulture) : "";
        force.SetActive(showsForce);
        Write(force, result.Force);
        lasted.Value = hasTeams ? "" : result.Lasted ?? Lang.Text(StillStanding);
        crown.SetActive(isBest);
        int room = ties.Show(result) ? honours.Length / 2 : honours.Length;
        for (int i = 0; i < honours.Length; i++)
            GameArt.Show(honours[i], i < Math.Min(room, result.Honours.Count) ? GameArt.Honour(result.Honours[i]) : null);
    }

    /// <summary>Pictures shrink with the row, figures keep their places under their signs.</summary>
    private void Shrink(float share)
    {
        head.Rect.SizeDelta *= share;
        crown.Rect.SizeDelta *= share;
        foreach (var honour in honours)
            honour.Rect.SizeDelta *= share;
        ties.Shrink(share);
        if (share >= TwoLines)
            return;
        heroName.SetActive(false);
        playerName.Rect.Anchored = new Vec2(playerName.Rect.Anchored.X, 0);
    }

    private static void Write(Text field, int value) => field.Value = value.ToString("N0", CultureInfo.InvariantCulture);
}
