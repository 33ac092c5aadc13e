namespace ZyQ;

/// <summary>Against whom the player wants to fight.</summary>
public enum Opponent
{
    /// <summary>Whoever the server finds.</summary>
    Players,

    /// <summary>Those whom he invites into a room.</summary>
    Friends,
    Gentle,
    Tough,
}

/// <summary>What the player picked last at home and in the practice menu, kept across runs.</summary>
public static class Choices
{
    private const string ModeKey = "Choice:Mode";
    private const string OpponentKey = "Choice:Opponent";
    private const string DifficultyKey = "Choice:Difficulty";
    private const string HeroKey = "Choice:Hero";
    private const string SkinKey = "Choice:Skin:";
    private const string WeaponKey = "Choice:Weapon:";
    private const string NameKey = "Choice:Name";

    /// <summary>In the order of the menu.</summary>
    public static readonly GameModeType[] Modes = [GameModeType.MOBA, GameModeType.ForceRite, GameModeType.Dungeon, GameModeType.AbysmDungeon];

    public static GameModeType Mode
    {
        get => Array.Find(Modes, static m => (int)m == Prefs.GetInt(ModeKey)) is var known and not GameModeType.None ? known : Modes[0];
        set => Prefs.SetInt(ModeKey, (int)value);
    }

    public static game.GameMode ServerMode => Mode.InMessages();

    public static AIDifficultyLevel Difficulty
    {
        get => Prefs.GetInt(DifficultyKey) == (int)AIDifficultyLevel.Master ? AIDifficultyLevel.Master : AIDifficultyLevel.Novice;
        set => Prefs.SetInt(DifficultyKey, (int)value);
    }

    /// <summary>A newcomer meets opponents who still learn, too: the server sees to that, and pays him as well.</summary>
    public static Opponent Opponent
    {
        get => (Opponent)Math.Clamp(Prefs.GetInt(OpponentKey, (int)Opponent.Players), 0, (int)Opponent.Tough);
        set
        {
            Prefs.SetInt(OpponentKey, (int)value);
            if (value >= Opponent.Gentle)
                Difficulty = value == Opponent.Tough ? AIDifficultyLevel.Master : AIDifficultyLevel.Novice;
        }
    }

    public static bool NeedsServer => Login.IsConnectedGameServer() && Opponent < Opponent.Gentle;

    public static HeroInfo Hero
    {
        get
        {
            var offered = DataManager.EnableSelectHeros;
            int chosen = Prefs.GetInt(HeroKey, Login.curHeroId);
            return offered.Find(hero => hero.Id == chosen) ?? (offered.Count > 0 ? offered[0] : null);
        }
        set => Prefs.SetInt(HeroKey, value.Id);
    }

    /// <summary>The player's own name; drawn once, so that he meets himself again.</summary>
    public static string PlayerName
    {
        get
        {
            string name = Prefs.GetText(NameKey);
            if (name.Length == 0)
                Prefs.SetText(NameKey, name = new RandomPlayerName().Name());
            return name;
        }
    }

    public static SkinInfo SkinOf(HeroInfo hero) =>
        DataManager.GameData.GetSkinInfoById(OwnOf(hero)?.DefSkinId ?? Pick(SkinKey, hero, hero.SkinIds, hero.SkinId));

    public static WeaponInfo WeaponOf(HeroInfo hero) =>
        DataManager.GameData.GetWeaponInfoById(OwnOf(hero)?.DefWeaponId ?? Pick(WeaponKey, hero, hero.WeaponIds, hero.WeaponID));

    public static HeadWearInfo HeadWearOf(HeroInfo hero) => DataManager.GameData.GetHeadWearInfoById(OwnOf(hero)?.DefHeadWearId ?? hero.HeadWearId);

    public static ForceInfo ForceOf(HeroInfo hero) => DataManager.GameData.GetForceInfoById(OwnOf(hero)?.DefForceId ?? hero.ForceId);

    /// <summary>Without a server everybody can be played.</summary>
    public static bool CanPlay(HeroInfo hero) => !Login.IsConnectedGameServer() || OwnOf(hero) is not null;

    public static void NextSkin(HeroInfo hero) => PickNext(SkinKey, hero, hero.SkinIds, hero.SkinId);

    public static void NextWeapon(HeroInfo hero) => PickNext(WeaponKey, hero, hero.WeaponIds, hero.WeaponID);

    /// <summary>The skills as the chosen weapon leaves them, by slot.</summary>
    public static List<SkillInfo> SkillsOf(HeroInfo hero) => SkillsOf(hero, WeaponOf(hero));

    public static List<SkillInfo> SkillsOf(HeroInfo hero, WeaponInfo weapon)
    {
        var data = DataManager.GameData;
        var skills = new List<SkillInfo>();
        foreach (int id in hero.SkillIds)
        {
            if (data.GetSkillInfoById(id) is { } skill)
                skills.Add(skill);
        }
        foreach (int id in weapon?.NewSkills ?? [])
        {
            if (data.GetSkillInfoById(id) is { ReplaceSkillId: not 0 } brought && skills.FindIndex(s => s.Id == brought.ReplaceSkillId) is >= 0 and var slot)
                skills[slot] = brought;
        }
        return skills;
    }

    /// <summary>Starts a practice battle with all of it.</summary>
    public static bool StartBattle()
    {
        if (Hero is not { } hero || GameManager.Ins.Alive() is not { } root)
            return false;
        // An account has a name of its own.
        if (!Login.IsConnectedGameServer())
            Login.roleName = PlayerName;
        // The last settlement left the size of its own teams behind.
        root.playerCount = Battlefields.TeamSize;
        root.spawnPlayerSkinResID = SkinOf(hero)?.ResId ?? "";
        root.spawnPlayerWeaponResID = WeaponOf(hero)?.ResId ?? "";
        root.spawnPlayerHeadWearResID = HeadWearOf(hero)?.ResId ?? "";
        root.spawnPlayerForceResID = ForceOf(hero)?.ResId ?? "";
        return LocalBattle.Start(Mode, hero.Id, Difficulty);
    }

    /// <summary>With an account a hero wears what he wears there.</summary>
    private static Hero OwnOf(HeroInfo hero) => Login.IsConnectedGameServer() ? DataManager.GameData.GetHeroByHeroId(hero.Id) : null;

    private static int Pick(string key, HeroInfo hero, List<int> offered, int otherwise)
    {
        int chosen = Prefs.GetInt(key + hero.ResId);
        return offered.Contains(chosen) ? chosen : otherwise;
    }

    private static void PickNext(string key, HeroInfo hero, List<int> offered, int otherwise)
    {
        if (offered.Count > 0)
            Prefs.SetInt(key + hero.ResId, offered[(offered.IndexOf(Pick(key, hero, offered, otherwise)) + 1) % offered.Count]);
    }
}
