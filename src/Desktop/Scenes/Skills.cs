/*
 * Runs a real local match as a stage and casts one skill after another on it. OnStart begins the
 * match; once it runs and has a living main player, OnUpdate calls SetStage a single time to add
 * foes, friends and one player for each hero, and to fill the program of hero and skill pairs.
 * Show then resets everybody, makes the right hero the main player and casts, by key or when the
 * time is up. An entry's hero name has to be a key of the heroes dictionary.
 */
using Engine;
using ZyQ;
using ZyQBase;

namespace Desktop.Scenes;

/// <summary>
/// Each skill is cast at a few others who stand still: first those that no hero has yet, then hero after hero, then the cards. Left
/// and right leaf, space shows it again.
/// </summary>
public class Skills : TestScene
{
    /// <summary>
    /// Compared as the beginning of template paths, so it needs its closing slash.
    /// </summary>
    protected virtual string Folder => "Prefab/Skill/";

    public override void Build()
    {
        var root = GameScene.Build();
        GameScene.BuildScreens();
        root.spawnAIPlayer = false;
        var caption = NewElement<Text>(NewCanvas("Caption"), "Skill", 0, -335, 640, 56);
        (caption.FontSize, caption.Outline) = (20, Color.Black);
        var shows = root.Object.Add<ShowsSkills>();
        (shows.Caption, shows.Folder) = (caption, Folder);
    }
}

/// <summary>The examples to learn from, between them every kind of skill and buff that no hero has.</summary>
public sealed class SkillExamples : Skills
{
    protected override string Folder => "Example/Skills/";
}

public sealed class ShowsSkills : Component
{
    public const float Seconds = 3;

    private const double AppearTime = 1.5;
    private const int FirstShownUser = 50;
    private const int FullHP = 1500;
    private static readonly Vec2 Stage = new(935, 750);
    private static readonly Vec2 Wings = new(150, 600);
    private static readonly Vec2[] FoePlaces = [new(55, 0), new(125, 55), new(125, -55), new(185, 0)];
    private static readonly Vec2[] FriendPlaces = [new(-55, 45), new(-55, -45)];

    private readonly Dictionary<string, Player> heroes = [];
    private readonly List<(string Hero, string Skill)> program = [];
    private readonly List<Player> foes = [];
    private readonly List<Player> friends = [];
    /// <summary>
    /// Before the first show, so that the timer's step of one lands on entry 0.
    /// </summary>
    private int shown = -1;
    private double nextTime;

    public Text? Caption { get; set; }

    /// <summary>Where new skills are looked for.</summary>
    public string Folder { get; set; } = "";

    protected override void OnStart()
    {
        var hero = DataManager.GameData.GetHeroInfoByResId("Hero_Torvin");
        LocalBattle.Start(GameModeType.MOBA, hero.Id, AIDifficultyLevel.Novice, 1);
    }

    protected override void OnUpdate()
    {
        if (!LocalBattle.IsRunning || GameManager.Ins.mainPlayer.Alive() is null)
            return;
        // An empty program means that the stage isn't set yet; SetStage has to leave at least one
        // entry, or it would run again.
        if (program.Count == 0)
            SetStage();
        // Whoever does nothing for long is taken over by a bot.
        foreach (var player in ActorManager.GetPlayers())
            player.DoOperation();
        // Show sets the timer anew, so leafing or repeating by hand also gives the skill its full
        // three seconds.
        if (Keys.WentDown(Key.Left))
            Show(shown - 1);
        else if (Keys.WentDown(Key.Space))
            Show(shown);
        else if (Keys.WentDown(Key.Right) || Clock.GameTime >= nextTime)
            Show(shown + 1);
    }

    private void SetStage()
    {
        // Clears the stage of the match's own players; this has to come before the foes and
        // friends are added, or they would be moved off, too.
        foreach (var player in ActorManager.GetPlayers())
            player.Pos = (FixVector2)Wings;
        foreach (var place in FoePlaces)
            foes.Add(Add("Hero_Torvin", Camp.Red, Stage + place));
        foreach (var place in FriendPlaces)
            friends.Add(Add("Hero_Wrenna", Camp.Blue, Stage + place));
        foreach (var hero in DataManager.GameData.HeroInfo)
        {
            // The name without its prefix, as in Torvin for Hero_Torvin, is the key that program
            // entries use.
            string name = hero.ResId["Hero_".Length..];
            heroes.Add(name, Add(hero.ResId, Camp.Blue, Wings));
            foreach (string skill in hero.ValidSkillNames)
                program.Add((name, skill));
        }
        // Cards belong to no hero, so the first hero in the program plays them; that is why the
        // heroes' skills are added before.
        foreach (var card in DataManager.GameData.SkillInfo.Where(static row => row.SkillType == SkillType.BasicSkillCard))
            program.Add((program[0].Hero, card.ResId));
        // TakeUnlisted runs before anything is inserted, so its own look at program[0] still finds
        // a hero's listed skill.
        program.InsertRange(0, TakeUnlisted());
        nextTime = Clock.GameTime + AppearTime;
    }

    /// <summary>Makes every skill ready. Those that no pool lists are new: whoever writes one wants to see it at once.</summary>
    private List<(string Hero, string Skill)> TakeUnlisted()
    {
        var paths = Assets.Names("template");
        var listed = new HashSet<string>();
        // Gathers the names of all templates that the stored pools contain; a pool template
        // without a SpawnPool adds nothing.
        foreach (string path in paths.Where(path => path.Contains("_Pool", StringComparison.Ordinal)))
            listed.UnionWith(Assets.Load<Template>(path)!.Prototype.Get<SpawnPool>()?._perPrefabPoolOptions.Select(pool => pool.prefab.Name) ?? []);
        var unlisted = new List<(string, string)>();
        foreach (string path in paths.Where(path => path.StartsWith(Folder, StringComparison.Ordinal) && !path.Contains("/_", StringComparison.Ordinal)))
        {
            var template = Assets.Load<Template>(path)!;
            // Done for each template in the folder, not just for skills, as a skill may need
            // others beside it. An entry in skillPrefabs from before the pool was made is dropped.
            if (ObjectPool.mainPool.GetPrefabPool(template.Name) is null)
            {
                ObjectPool.mainPool.CreatePrefabPool(new PrefabPool(template));
                SkillManager.skillPrefabs.Remove(template.Name);
            }
            // The hero is the one whose name and an underscore begin the template's name; with no
            // match the first hero in the program casts it.
            if (!listed.Contains(template.Name) && template.Prototype.Get<SkillBase>() is not null)
                unlisted.Add((heroes.Keys.FirstOrDefault(name => template.Name.StartsWith(name + "_", StringComparison.Ordinal)) ?? program[0].Hero, template.Name));
        }
        return unlisted;
    }

    private static Player Add(string resId, Camp camp, Vec2 at)
    {
        if (ObjectPool.GetPool(resId).Alive() is null)
            ObjectPool.LoadSpawnPoolByPath("Prefab/Player/", resId);
        // Counts up from 50 with the number of players, so each added player has to raise that
        // number, or the next would take the same slot in playerMap.
        int user = FirstShownUser + ActorManager.GetPlayers().Count;
        ActorManager.playerMap[user] = Assets.Instantiate(Assets.Load<Template>("Prefab/Player/" + resId)!).Get<Player>();
        var player = ActorManager.SpawnPlayer(user, resId, camp, 1, 0, 1, 0, at, 0, 0, false, 0, AchievementLevel.AL_NONE, 0, resId, false);
        player.serverID = GameManager.Ins.GetGlobalServerId();
        player.maxHP = player.curMaxHP = FullHP;
        return player;
    }

    private void Show(int index)
    {
        nextTime = Clock.GameTime + Seconds;
        // Wraps at both ends: left from entry 0 gives Count - 1, the last one, and right from the
        // last gives 0.
        shown = (index + program.Count) % program.Count;
        var (name, skill) = program[shown];
        var template = SkillManager.GetSkillPrefab(skill);
        var hero = heroes[name];
        // Ends what the shown heroes still have running, so it doesn't reach into the next skill.
        // The list is copied first, since breaking a skill may change the one being read.
        foreach (var left in SkillManager.skills.Where(left => heroes.ContainsValue((left.holder as Player)!)).ToList())
            left.Break();
        // The last hero leaves the stage for the wings, unless the same one casts again.
        if (GameManager.Ins.mainPlayer is { } last && last != hero)
            last.Pos = (FixVector2)Wings;
        (GameManager.Ins.mainPlayer, GameManager.Ins.loginServerID) = (hero, hero.userID);
        GameManager.Ins.MainCameraSetParent(hero.Transform);
        Place(hero, Stage, hero.curMaxHP);
        (hero.CurMP, hero.CurXP) = (hero.curMaxMP, hero.maxXP);
        hero.ClearAllSkillCD();
        for (int i = 0; i < foes.Count; i++)
            Place(foes[i], Stage + FoePlaces[i], FullHP);
        // For skills not aimed at enemies the friends start with 750 of 1500 hit points, so that
        // healing has something to fill.
        for (int i = 0; i < friends.Count; i++)
            Place(friends[i], Stage + FriendPlaces[i], template.castTargetType == SkillBase.CastTargetType.Enemy ? FullHP : FullHP / 2);
        Caption!.Value = DataManager.GameData.GetSkillInfoByResId(skill) is { DescId: > 0 } row ? $"{skill}: {Lang.Text(row.DescId)}" : skill;
        // A skill with a charge casts the charge first and itself when that time is over. If the
        // charge doesn't start, the skill is cast at once.
        if (template.HasPressChargeSkill() && Cast(hero, SkillManager.GetSkillPrefab(template.pressChargeSkillResId)))
            Later(template.pressChargeDuration, () => Cast(hero, template));
        else
            Cast(hero, template);
    }

    /// <summary>
    /// Sets the place for both the battle's logic and the picture, so the player doesn't glide over
    /// from the old one. Show calls it for everybody before Cast, which aims by these positions.
    /// </summary>
    private static void Place(Player player, Vec2 at, int hitPoints)
    {
        player.buffMgr.Clear();
        player.TransitionIdle();
        player.Pos = (FixVector2)at;
        player.Transform.Position = at;
        player.CurHP = hitPoints;
    }

    private bool Cast(Player hero, SkillBase template)
    {
        string skill = template.Name;
        var forward = new FixVector2(1, 0);
        var place = hero.LogicPos;
        // Only skills that need a chosen place get one: the second foe at (1060, 805) or the first
        // friend at (880, 795). Others are cast from where the hero stands.
        if (template.castType == SkillBase.CastType.SelectPosition)
            place = (template.castTargetType == SkillBase.CastTargetType.Enemy ? foes[1] : friends[0]).LogicPos;
        int blow = Array.IndexOf(hero.commonAttackSkills, skill);
        if (blow >= 0)
            return hero.Attack(blow, FixVector2.zero, forward).Alive() is not null;
        // A skill that the hero can't use the regular way, such as one that isn't his, goes
        // straight to the SkillManager. The result tells whether either way started something.
        return hero.UseSkill(skill, place, forward, null) || SkillManager.PlayerCastSkill(hero, skill, place, forward).Alive() is not null;
    }
}
