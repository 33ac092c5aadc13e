using rowpak;

namespace ZyQ;

/// <summary>A hero in the list of all: how good he is, and how far the next quality is. Who isn't there yet stands in the dark.</summary>
public class HeroTile : Component, IShowsColumn
{
    private const int InShopText = 1181, InBagText = 1182;

    private static readonly Color Dark = new(0.2f, 0.16f, 0.3f);

    [Authored] public Image picture;
    [Authored] public Image rankIcon;
    [Authored] public QualityStars quality;
    [Authored] public CardBar cards;

    /// <summary>Seen with heroes of the player, and with all others.</summary>
    [Authored] public SceneObject owned;

    [Authored] public SceneObject absent, padlock;

    /// <summary>Where he waits.</summary>
    [Authored] public Text hint;

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        var info = (HeroInfo)record;
        var hero = DataManager.GameData.GetHeroByHeroId(info.Id);
        bool isAtTheDoor = Login.VisitCardOf(info.Id) is not null;
        GameArt.Show(picture, GameArt.Named(info.Icon));
        picture.Color = hero is null && !isAtTheDoor ? Dark : Color.White;
        owned.SetActive(hero is not null);
        absent.SetActive(hero is null);
        padlock.SetActive(!isAtTheDoor);
        Languages.Follow(hint, isAtTheDoor ? InBagText : InShopText);
        if (hero is null)
            return;
        GameArt.Show(rankIcon, GameArt.Named(hero.RankIcon));
        quality.Show(hero.Quality);
        cards.Show(hero.HaveCardCount, hero.NeedSimilar);
    }
}
