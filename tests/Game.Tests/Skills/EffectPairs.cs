#nullable disable
using Engine;
using ZyQ;
using ZyQBase;

namespace Game.Tests.Skills;

/// <summary>
/// Two skills of the content that meet, or one in the middle of which its hero falls, and what must hold whatever they are:
/// nobody acts while he can't, and once all effects are over everybody is as before and can walk. It takes over a match that runs.
/// </summary>
public sealed class EffectPairs
{
    /// <summary>Nothing as the second skill: the hero falls.</summary>
    public const string Fall = "";

    private const int LongestEffect = 75 * 15;
    private static readonly FixVector2 Stage = new(660, 750);
    private static readonly int[] Gaps = [0, 1, 2, 3, 5, 8, 12, 20, 30];
    private static readonly string[] Kinds = ["Torvin_", "Wrenna_", "Cindra_", "Oduro_", "Maelis_", "Vesk_", "Card_", "Halo_", "Trap_", "Buff_"];

    private static readonly string[] Held = [HeroState.Freeze, HeroState.Dizzy, HeroState.Fear, HeroState.Scoff, HeroState.HitBack, HeroState.HitBackStun, HeroState.Stun, HeroState.SufferDash, HeroState.Dash];
    private static readonly string[] Thrown = [HeroState.HitBack, HeroState.HitBackStun, HeroState.SufferDash];

    private readonly Player caster, foe, helper;
    private readonly Player[] all;
    private readonly Dictionary<Player, string> looks;
    private readonly HashSet<string> faults = new();

    /// <summary>The second comes so many steps later: as an answer from him whom the first was for, or else from a helper against him.</summary>
    public sealed record Case(string First, string Second, int Gap, bool IsAnswer);

    public EffectPairs()
    {
        foreach (string hero in DataManager.GameData.HeroInfo.Select(static hero => hero.ResId))
        {
            if (ObjectPool.GetPool(hero).Alive() is null)
                ObjectPool.LoadSpawnPoolByPath("Prefab/Player/", hero);
        }
        // Beasts from a nest would fight on.
        Skills = [.. ObjectPool.mainPool.prefabPools.Keys
            .Where(static name => name != "Trap_Nest" && Kinds.Any(name.StartsWith) && SkillManager.GetSkillPrefab(name).Alive() is not null)
            .Order(StringComparer.Ordinal)];
        // No towers, no monsters, no end of the round.
        GameManager.Ins.gameMode = null;
        GameManager.managedAIAsset = null;
        foreach (var building in ActorManager.GetTowers(Camp.Red, true).Concat(ActorManager.GetTowers(Camp.Blue, true)))
            building.LockBlood = true;
        GameManager.bts.Clear();
        foreach (var player in ActorManager.GetPlayers())
        {
            player.enableAI = false;
            player.Pos = new FixVector2(300, 300);
        }
        all = [caster = Add(Camp.Blue), foe = Add(Camp.Red), helper = Add(Camp.Blue)];
        Begin();
        Step(5);
        looks = all.ToDictionary(static hero => hero, Look);
    }

    public IReadOnlyList<string> Skills { get; }

    public IEnumerable<Case> Cases =>
        from first in Skills
        from second in Skills.Append(Fall)
        from gap in Gaps
        from isAnswer in new[] { true, false }
        select new Case(first, second, gap, isAnswer);

    /// <summary>What was wrong; empty when nothing was.</summary>
    public IReadOnlyCollection<string> Try(Case pair)
    {
        var (first, second, gap, isAnswer) = pair;
        faults.Clear();
        Begin();
        Use(first, caster, foe);
        Step(gap);
        if (second == Fall)
            (isAnswer ? caster : foe).CurHP = 0;
        else if (isAnswer)
            Use(second, foe, caster);
        else
            Use(second, helper, foe);
        int left = LongestEffect;
        while (left-- > 0 && (SkillManager.skills.Count > 0 || all.Any(static hero => hero.IsDead || hero.buffMgr.buffs.Count > 0)))
            Step();
        if (left <= 0)
            Add("it never ends: " + string.Join(' ', SkillManager.skills.Select(static skill => skill.skillResId)));
        Step(15);
        foreach (var hero in all)
            LookAfter(hero);
        return faults;
    }

    private void Add(string fault) => faults.Add(fault);

    private static Player Add(Camp camp)
    {
        int user = 50 + ActorManager.GetPlayers().Count;
        ActorManager.playerMap[user] = Assets.Instantiate(Assets.Load<Template>("Prefab/Player/Hero_Torvin")).Get<Player>();
        var player = ActorManager.SpawnPlayer(user, "Hero_Torvin", camp, 1, 0, 1, 0, default, 0, 0, false, 0, AchievementLevel.AL_NONE, 0, "dummy", false);
        // The match sees to that.
        player.canRespawn = false;
        player.spawnPoint = Stage.ToVector2;
        player.serverID = GameManager.Ins.GetGlobalServerId();
        return player;
    }

    private void Begin()
    {
        foreach (var skill in SkillManager.skills.ToList())
            skill.Break();
        foreach (var (hero, x) in new[] { (helper, -30), (caster, 0), (foe, 45) })
        {
            if (hero.IsDead)
                hero.Respawn(Stage.ToVector2);
            hero.buffMgr.Clear();
            hero.curMaxHP = 1000000;
            hero.CurHP = 500000;
            (hero.CurMP, hero.CurXP) = (hero.curMaxMP, hero.maxXP);
            hero.ClearAllSkillCD();
            hero.CurAttackTarget = null;
            hero.Pos = Stage + new FixVector2(x, 0);
            hero.TransitionIdle();
            hero.ChangeDirNoMove(new FixVector2(hero == foe ? -1 : 1, 0));
        }
        foreach (var npc in ActorManager.GetNPCs().ToList())
            ActorManager.DestroyNPC(npc);
    }

    private static void Use(string skill, Player by, Player at)
    {
        var template = SkillManager.GetSkillPrefab(skill);
        var way = (at.LogicPos - by.LogicPos).normalized;
        if (template.itemType != SkillBase.SkillItemType.None)
            SkillManager.SpawnSkill(skill, by.camp, at.LogicPos, way, by);
        else
            by.UseSkill(skill, template.castType == SkillBase.CastType.SelectPosition ? at.LogicPos : by.LogicPos, way, null);
    }

    private void Step(int count)
    {
        for (int i = 0; i < count; i++)
            Step();
    }

    private void Step()
    {
        var before = Array.ConvertAll(all, static hero => (Place: hero.LogicPos, State: hero.fsm.CurState.id));
        GameLogicProcess.ProcessGameFrame(new game.GameFrameNtf());
        GameLogicProcess.foker.CountFrame();
        for (int i = 0; i < all.Length; i++)
        {
            if (all[i].IsAlive)
                LookMeanwhile(all[i], (float)FixVector2.Distance(all[i].LogicPos, before[i].Place), before[i].State);
        }
        if (StepFaults.First is { } fault)
            Add(fault.ToString());
    }

    private void LookMeanwhile(Player hero, float way, string stateBefore)
    {
        string state = hero.fsm.CurState.id;
        // Whose dash ends beside a wall is pushed out of it.
        bool isMoved = Thrown.Contains(state) || stateBefore == HeroState.Dash && state != HeroState.Dash;
        if (hero.HasInvisibleBuff && hero.CanBeSearched)
            Add($"{Name(hero)} is veiled and can be targeted");
        foreach (var buff in hero.buffMgr.buffs)
        {
            // What has joined in this step takes hold in the next.
            if (!buff.Holds || buff.curTime < GameTime.deltaTime * 2)
                continue;
            bool isHeld = buff is BuffFreezeEntity or BuffFearEntity or BuffScoffEntity || buff is BuffDizzyEntity daze && daze.dazedUntil > GameTime.time;
            if (isHeld && !Held.Contains(state))
                Add($"{buff.name} holds {Name(hero)}, who is in {state}");
            if (isHeld && hero.skillLaser.Alive() is not null)
                Add($"{buff.name} holds {Name(hero)}, who keeps his beam");
            // Ice waits for the end of a dash.
            bool isRooted = buff is BuffNoMoveEntity || buff is BuffFreezeEntity && state != HeroState.Dash;
            if (isRooted && !isMoved && way > 1 && !SkillManager.skills.Exists(static skill => skill is SkillTeleport))
                Add($"{buff.name} holds {Name(hero)}, who moves by {way:0} in {state}");
        }
    }

    private void LookAfter(Player hero)
    {
        if (!hero.IsIdle())
            Add($"{Name(hero)} stays in {hero.fsm.CurState.id}");
        if (!Map.CurrentMap.IsValid(hero.LogicPos))
            Add($"{Name(hero)} is off the map at {hero.LogicPos}");
        // Away from bushes.
        hero.Pos = Stage;
        Step(2);
        if (Look(hero) is var look && look != looks[hero])
            Add($"{Name(hero)} looks {look}, not {looks[hero]}");
        var before = hero.LogicPos;
        hero.Walk(new FixVector2(0, hero.LogicPos.y > Stage.y ? -1 : 1));
        Step(3);
        if (FixVector2.Distance(before, hero.LogicPos) < 10)
            Add($"{Name(hero)} can't walk");
        hero.Idle();
    }

    private string Name(Player hero) => hero == caster ? "the first" : hero == foe ? "the enemy" : "the helper";

    private static string Look(Player hero)
    {
        var body = hero.BoneAnim;
        return $"{body.Tint} {body.Transform.LocalScale} {string.Join(' ', body.Materials.Select(static material => $"{material.Name}:{material.GetColor(Material.MainColor)}"))}"
            + $" drawn {body.Visible} {body.Enabled} own {!hero.IsDisguised} found {hero.CanBeSearched} {hero.IsHideInGrass} {hero.HasInvisibleBuff}"
            + $" {hero.immuneBuffType} solid {hero.IsLogicCollisionEnable()} {hero.commonAttackSkills[0]} {hero.customIdleAnim} {hero.customWalkAnim}";
    }
}
