using rowpak;

namespace ZyQ;

/// <summary>The medals that a player shows on his card. On his own he chooses them.</summary>
public class CardMedals : Component, IShowsColumn
{
    /// <summary>As many as there is room for.</summary>
    [Authored] public Image[] medals = [];

    /// <summary>Many look alike.</summary>
    [Authored] public Text[] names = [];

    private static List<HonorPresent> Shown => DataManager.GameData.PlayerData[0].HonorPresent;

    internal static bool Has(int achievement) => Shown.Exists(medal => medal.Id == achievement);

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        for (int i = 0; i < medals.Length; i++)
        {
            var shown = i < Shown.Count ? Shown[i] : null;
            GameArt.Show(medals[i], shown is null ? null : GameArt.Named(shown.Icon));
            names[i].Value = shown?.Name ?? "";
        }
    }

    /// <summary>Puts a medal on the card, or takes it off. The one that has hung there longest makes room.</summary>
    [Scripted]
    public void Choose(int achievement)
    {
        var chosen = Shown.ConvertAll(static medal => medal.Id);
        if (!chosen.Remove(achievement))
            chosen.Add(achievement);
        if (chosen.Count > medals.Length)
            chosen.RemoveAt(0);
        // Places that are left stay empty.
        int[] places = new int[medals.Length];
        int[] ids = new int[medals.Length];
        chosen.CopyTo(ids);
        for (int i = 0; i < places.Length; i++)
            places[i] = i;
        GameManager.Ins.SetAchGrids(places);
        GameManager.Ins.SetAchIDs(ids);
        UIEventSystem.DispachEvent(ZyQUIEvent.AchievementChangeGridReq);
    }
}

/// <summary>A medal that the player has earned, marked when it hangs on his card.</summary>
public class EarnedMedal : Component, IShowsColumn
{
    [Authored] public Image medal;
    [Authored] public SceneObject shown;

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        var achievement = (AchievementInfo)record;
        GameArt.Show(medal, PictureOf(achievement));
        shown.SetActive(CardMedals.Has(achievement.Id));
    }

    /// <summary>Of the level that he has come to.</summary>
    internal static Sprite PictureOf(AchievementInfo achievement) => GameArt.Named(achievement.AchievementLevel switch
    {
        AchievementLevel.AL_HARD => achievement.HardAchievementRes,
        AchievementLevel.AL_MID => achievement.MidAchievementRes,
        _ => achievement.EasyAchievementRes,
    });
}

/// <summary>The medal that the player has, and the gift for the next level. A tap on the medal wears it as a title.</summary>
public class AchievementMedal : Component, IShowsColumn
{
    private static readonly Color unearned = new(0.32f, 0.27f, 0.42f, 0.7f);

    [Authored] public Image medal;
    [Authored] public Good gift;
    [Authored] public SceneObject worn;

    private AchievementInfo achievement;

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        achievement = (AchievementInfo)record;
        GameArt.Show(medal, EarnedMedal.PictureOf(achievement));
        bool isEarned = achievement.AchievementLevel > AchievementLevel.AL_NONE;
        medal.Color = isEarned ? Color.White : unearned;
        worn.SetActive(isEarned && Login.AchievementID == achievement.Id);
        var next = achievement.Gift.Find(gift => gift.Level == Goal.NextLevel(achievement));
        gift.SetActive(next is not null && !Goal.Of(achievement).IsTaken);
        if (next is not null)
            gift.Show(next.ID, next.Num);
    }

    protected override void OnStart() => Get<Button>().Clicked.Add(() =>
    {
        if (achievement.AchievementLevel > AchievementLevel.AL_NONE)
            UIEventSystem.DispachEvent(ZyQUIEvent.ChangeAchievementReq, Login.AchievementID == achievement.Id ? 0 : achievement.Id);
    });
}
