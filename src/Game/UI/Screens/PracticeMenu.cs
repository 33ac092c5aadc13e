namespace ZyQ;

/// <summary>Everything that a practice battle needs to know, on one screen. Whoever changes nothing just plays.</summary>
public class PracticeMenu : Component
{
    /// <summary>One for each of <see cref="Choices.Modes"/>.</summary>
    [Authored] public Toggle[] modes;

    /// <summary>Gentle, then tough; none where the player chooses among more than bots.</summary>
    [Authored] public Toggle[] difficulties;

    /// <summary>Copied for each hero on offer.</summary>
    [Authored] public HeroSlot slot;

    [Authored] public Text heroName;
    [Authored] public Text heroText;
    [Authored] public Text role;
    [Authored] public Image roleIcon;
    [Authored] public SkillPanel[] skills;
    [Authored] public Button skin;
    [Authored] public Text skinName;
    [Authored] public Button weapon;
    [Authored] public Text weaponName;

    private readonly List<HeroSlot> slots = new();
    private HeroInfo shown;

    protected override void OnStart()
    {
        for (int i = 0; i < modes.Length; i++)
        {
            var mode = Choices.Modes[i];
            modes[i].Changed.Add(isOn => { if (isOn) Choices.Mode = mode; });
        }
        if (difficulties.Length > 1)
            difficulties[1].Changed.Add(static isTough => Choices.Difficulty = isTough ? AIDifficultyLevel.Master : AIDifficultyLevel.Novice);
        skin.Alive()?.Clicked.Add(() => Change(Choices.NextSkin));
        weapon.Alive()?.Clicked.Add(() => Change(Choices.NextWeapon));
    }

    protected override void OnActivated()
    {
        MakeSlots();
        modes[Array.IndexOf(Choices.Modes, Choices.Mode)].IsOn = true;
        if (difficulties.Length > 1)
            difficulties[Choices.Difficulty == AIDifficultyLevel.Master ? 1 : 0].IsOn = true;
        ShowHero(greet: false);
    }

    /// <summary>The arrows go through the row of heroes and the column of modes, as the eye does.</summary>
    protected override void OnUpdate()
    {
        // A hero on a visit may go home while he stands here.
        if (Choices.Hero != shown)
            ShowHero(greet: false);
        var offered = DataManager.EnableSelectHeros;
        int chosen = offered.IndexOf(Choices.Hero);
        if (chosen >= 0 && Way(slots[chosen], Key.Left, Key.Right) is not 0 and var aside)
            Choose(offered[(chosen + aside + offered.Count) % offered.Count]);
        int mode = Array.IndexOf(Choices.Modes, Choices.Mode);
        if (Way(modes[mode], Key.Up, Key.Down) is not 0 and var down)
            modes[(mode + down + modes.Length) % modes.Length].IsOn = true;
    }

    private static int Way(Component at, Key back, Key forth) => (PageKeys.Take(at, forth) ? 1 : 0) - (PageKeys.Take(at, back) ? 1 : 0);

    private void MakeSlots()
    {
        if (slots.Count > 0)
            return;
        var offered = DataManager.EnableSelectHeros;
        float width = slot.Object.Parent.Rect.Rect.Width / Math.Max(1, offered.Count);
        for (int i = 0; i < offered.Count; i++)
        {
            var hero = offered[i];
            var made = Scene.Clone(slot.Object, slot.Object.Parent).Get<HeroSlot>();
            made.Object.Name = hero.ResId;
            made.Object.Rect.Anchored = new Vec2((i - (offered.Count - 1) * 0.5f) * width, 0);
            made.Object.Rect.SizeDelta = new Vec2(width, made.Object.Rect.SizeDelta.Y);
            made.button.Clicked.Add(() => Choose(hero));
            made.SetActive(true);
            made.Show(hero);
            slots.Add(made);
        }
    }

    private void Choose(HeroInfo hero)
    {
        Choices.Hero = hero;
        ShowHero(greet: true);
    }

    private void Change(Action<HeroInfo> next)
    {
        next(Choices.Hero);
        ShowHero(greet: true);
    }

    private void ShowHero(bool greet)
    {
        shown = Choices.Hero;
        if (shown is not { } hero)
            return;
        var offered = DataManager.EnableSelectHeros;
        for (int i = 0; i < slots.Count; i++)
        {
            slots[i].Choose(offered[i] == hero, greet);
            // Behind another page anybody may have changed his clothes.
            if (offered[i] == hero || !greet)
                slots[i].Dress();
        }
        Languages.Follow(heroName, hero.NameId);
        Languages.Follow(heroText, hero.DescId);
        if (hero.HeroPosition.Count > 0)
            Languages.Follow(role, hero.HeroPosition[0]);
        GameArt.Show(roleIcon, GameArt.Role(hero));
        var known = Choices.SkillsOf(hero);
        for (int i = 0; i < skills.Length; i++)
        {
            skills[i].SetActive(i < known.Count);
            if (i < known.Count)
                skills[i].Show(known[i]);
        }
        Offer(skin, skinName, hero.SkinIds.Count, Choices.SkinOf(hero)?.NameId ?? 0);
        Offer(weapon, weaponName, hero.WeaponIds.Count, Choices.WeaponOf(hero)?.NameId ?? 0);
    }

    private static void Offer(Button button, Text label, int count, int nameId)
    {
        if (button.Alive() is null)
            return;
        button.SetActive(count > 1);
        Languages.Follow(label, nameId);
    }
}
