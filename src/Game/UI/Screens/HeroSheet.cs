using System.Globalization;

namespace ZyQ;

/// <summary>All of one hero: he himself as he is dressed, his values, what makes him better, and his wardrobe.</summary>
public class HeroSheet : Component
{
    private const int Wait = 10;
    private const int Endless = 999;

    private static readonly Color Inviting = GameArt.Gold;
    private static readonly Color Quiet = new(0.85f, 0.78f, 0.96f);

    [Authored] public HeroFigure figure;
    [Authored] public Text heroName;
    [Authored] public Text role;
    [Authored] public HeroShape shape;
    [Authored] public Image rankIcon;
    [Authored] public Text rank;
    [Authored] public QualityStars quality;
    [Authored] public CardBar cards;
    [Authored] public Price upgrade;
    [Authored] public Button upgradeButton;

    [Authored] public QualityStars weaponQuality;
    [Authored] public CardBar weaponCards;

    /// <summary>In place of the cards, once there are enough.</summary>
    [Authored] public Price weaponUpgrade;

    [Authored] public Button weaponButton;

    /// <summary>Attack, health, speed, chance and weight of critical strikes.</summary>
    [Authored] public Text[] values = [];

    [Authored] public SkillPanel[] skills = [];

    /// <summary>Weapons, looks, head wear, force.</summary>
    [Authored] public GearRow[] gear = [];

    /// <summary>The light behind him when he or his weapon gets better.</summary>
    [Authored] public SceneObject cheer;

    private HeroInfo info;
    private int shownQuality;

    /// <summary>Whose page is opened next.</summary>
    public static int Chosen
    {
        get => Globals.Find("PageHeroId")?.Int ?? 0;
        set => Globals.Set("PageHeroId", value);
    }

    private Hero Own => DataManager.GameData.GetHeroByHeroId(info.Id);

    [Scripted]
    public void Refresh()
    {
        var before = info;
        info = DataManager.GameData.GetHeroInfoById(Chosen) ?? DataManager.EnableSelectHeros[0];
        Languages.Follow(heroName, info.NameId);
        Languages.Follow(role, info.HeroPosition[0]);
        shape.Show(info);
        var hero = Own;
        rankIcon.SetActive(hero is not null);
        rank.SetActive(hero is not null);
        quality.Show(hero?.Quality ?? 0);
        cards.SetActive(hero is not null);
        if (hero is not null)
            ShowRank(hero);
        ShowValues(hero);
        ShowUpgrade(hero);
        ShowSkills(hero);
        ShowGear(hero);
        Dress(hero);
        bool isKnown = before == info;
        if (isKnown)
            figure.Act("greet");
        Cheer(isKnown);
    }

    private void Cheer(bool isKnown)
    {
        int quality = Own is { } hero ? hero.Quality + (DataManager.GameData.GetWeaponById(hero.DefWeaponId)?.Quality ?? 0) : 0;
        if (isKnown && quality > shownQuality)
        {
            cheer.SetActive(false);
            cheer.SetActive(true);
        }
        shownQuality = quality;
    }

    /// <summary>To the next hero of the list, or the one before.</summary>
    [Scripted]
    public void Turn(int step)
    {
        var all = DataManager.EnableSelectHeros;
        Chosen = all[(all.IndexOf(info) + step + all.Count) % all.Count].Id;
        Refresh();
    }

    protected override void OnStart()
    {
        upgradeButton.Clicked.Add(() =>
        {
            if (Own is not { IsBuy: true } hero)
                CalledTab.Open("Heroes");
            else if (hero.HaveCardCount >= hero.NeedSimilar && !upgrade.CanPay)
                Money.Lead(upgrade.money, upgrade.amount);
            else
                UIEventSystem.DispachEvent(ZyQUIEvent.HeroUpgradeQuality, info.Id, Wait);
        });
        weaponButton.Clicked.Add(() =>
        {
            if (weaponUpgrade.CanPay)
                UIEventSystem.DispachEvent(ZyQUIEvent.WeaponUpgradeReq, Own.DefWeaponId, Wait);
            else
                Money.Lead(weaponUpgrade.money, weaponUpgrade.amount);
        });
    }

    private void ShowRank(Hero hero)
    {
        GameArt.Show(rankIcon, GameArt.Named(hero.RankIcon));
        // The highest rank has no end.
        string stars = hero.RankStars < Endless ? $" / {hero.RankStars}" : "";
        rank.Value = string.Create(CultureInfo.InvariantCulture, $"{Lang.Text(hero.RankDescribe)}  {hero.RankShowStars}{stars}");
    }

    private void ShowValues(Hero hero)
    {
        int[] now = [info.Attack, info.HP, info.MoveSpeed, info.CriticalStrike, info.CriticalDamage];
        int[] more = [0, 0, 0, 0, 0];
        if (hero is not null)
        {
            now = [hero.Attack, hero.HP, hero.MoveSpeed, hero.CriticalStrike, hero.CriticalDamage];
            if (hero.NeedSimilar > 0)
                more = [hero.AttackDamage, hero.HealthPoint, hero.AdditionSpeed, hero.AdditionCriticalStrike, hero.AdditionCriticalDamage];
        }
        for (int i = 0; i < values.Length; i++)
            values[i].Value = now[i].ToString(CultureInfo.InvariantCulture) + (more[i] > 0 ? more[i].ToString("'  <color=#8bdf6b>+'0'</color>'", CultureInfo.InvariantCulture) : "");
    }

    /// <summary>Heroes who aren't there yet, or are only on a visit, can be bought.</summary>
    private void ShowUpgrade(Hero hero)
    {
        bool isOwned = hero is { IsBuy: true };
        upgradeButton.SetActive(!isOwned || hero.NeedSimilar > 0);
        Languages.Follow(upgradeButton.Object.Child("Label").Get<Text>(), isOwned ? 1220 : 1222);
        upgradeButton.Get<Image>().Color = !isOwned || hero.HaveCardCount >= hero.NeedSimilar ? Inviting : Quiet;
        if (isOwned)
            cards.Show(hero.HaveCardCount, hero.NeedSimilar);
        upgrade.SetActive(isOwned);
        if (isOwned)
            upgrade.Show(ItemType.Gold, hero.NeedCoin);
    }

    private void ShowSkills(Hero hero)
    {
        var known = Choices.SkillsOf(info, DataManager.GameData.GetWeaponInfoById(hero?.DefWeaponId ?? info.WeaponID));
        for (int i = 0; i < skills.Length; i++)
        {
            skills[i].SetActive(i < known.Count);
            if (i < known.Count)
                skills[i].Show(known[i]);
        }
    }

    private void ShowWeapon(Weapon weapon)
    {
        weaponQuality.SetActive(weapon is not null);
        bool canImprove = weapon is { NeedSimilar: > 0 } && weapon.HaveCardCount >= weapon.NeedSimilar;
        weaponCards.SetActive(weapon is not null && !canImprove);
        weaponButton.SetActive(canImprove);
        if (weapon is null)
            return;
        weaponQuality.Show(weapon.Quality);
        weaponCards.Show(weapon.HaveCardCount, weapon.NeedSimilar);
        weaponUpgrade.Show(ItemType.Gold, weapon.NeedCoin);
    }

    private void ShowGear(Hero hero)
    {
        var data = DataManager.GameData;
        ShowWeapon(data.GetWeaponById(hero?.DefWeaponId ?? 0));
        gear[0].Show(info.WeaponIds, hero?.DefWeaponId ?? 0, data._WeaponById.ContainsKey, id => Ask(ZyQUIEvent.ChangeWeapon, info.Id, id));
        gear[1].Show(info.SkinIds, hero?.DefSkinId ?? 0, data._SkinBySkinId.ContainsKey, id => Ask(ZyQUIEvent.ChangeSkin, id, info.Id));
        gear[2].Show(info.HeadWearIds, hero?.DefHeadWearId ?? 0, data._HeadWearById.ContainsKey, id => Ask(ZyQUIEvent.ChangeHeadWear, id, info.Id));
        gear[3].Show(info.ForceIds, hero?.DefForceId ?? 0, data._ForceById.ContainsKey, id => Ask(ZyQUIEvent.ChangeForce, id, info.Id));

        static void Ask(ZyQUIEvent what, int first, int second) => UIEventSystem.DispachEvent(what, first, second, Wait);
    }

    private void Dress(Hero hero)
    {
        var data = DataManager.GameData;
        figure.Show(info, data.GetSkinInfoById(hero?.DefSkinId ?? info.SkinId), data.GetWeaponInfoById(hero?.DefWeaponId ?? info.WeaponID));
        figure.Wear(info, data.GetHeadWearInfoById(hero?.DefHeadWearId ?? info.HeadWearId), data.GetForceInfoById(hero?.DefForceId ?? info.ForceId));
    }
}
