using Game.Tests.Modes;
using ZyQ;

namespace Game.Tests.Buffs;

/// <summary>The skills that players know, in a real match.</summary>
public sealed class ContentBuffTests : IDisposable
{
    private const int FullHP = 50000;

    /// <summary>Away from the shots of buildings.</summary>
    private static readonly FixVector2 Stage = new(1050, 750);

    private readonly TestMatch match = new TestMatch(GameModeType.MOBA, bots: false).Load();
    private readonly Player me, ally, foe;

    public ContentBuffTests()
    {
        foreach (string hero in DataManager.GameData.HeroInfo.Select(static hero => hero.ResId))
        {
            if (ObjectPool.GetPool(hero).Alive() is null)
                ObjectPool.LoadSpawnPoolByPath("Prefab/Player/", hero);
        }
        me = Add(Camp.Blue);
        ally = Add(Camp.Blue);
        foe = Add(Camp.Red);
    }

    public void Dispose() => match.Dispose();

    [Fact]
    public void Every_buff_of_every_skill_reaches_somebody()
    {
        var joined = new HashSet<string>();
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_ADD_BUFF, p => joined.Add(((BuffBaseEntity)p[0]).name + ":" + p[0].GetType().Name));
        var others = Assets.Names("template").Where(path => path.StartsWith("Example/Skills/", StringComparison.Ordinal));
        foreach (string path in others.Append("Prefab/Skill/Grow_Bonus"))
            ObjectPool.mainPool.CreatePrefabPool(new PrefabPool(Assets.Load<Template>(path)));
        var missing = new List<string>();
        var families = new HashSet<Type>();
        foreach (string skill in ObjectPool.mainPool.prefabPools.Keys.ToArray())
        {
            if (SkillManager.GetSkillPrefab(skill).Alive() is not { } template)
                continue;
            var buffs = new List<BuffBase>();
            template.Object.GetAll(buffs);
            if (buffs.Count == 0)
                continue;
            joined.Clear();
            Use(skill);
            match.Play(1.5);
            families.UnionWith(buffs.Select(b => b.GetType()));
            missing.AddRange(buffs.Select(b => b.Config).Where(b => !joined.Contains(b.name + ":" + b.GetType().Name)).Select(b => $"{skill}: {b.GetType().Name} {b.name}"));
        }
        Assert.Empty(missing);
        var kinds = typeof(BuffBase).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(BuffBase)));
        Assert.Empty(kinds.Except(families).Select(kind => kind.Name));
    }

    public static TheoryData<string, double, Func<ContentBuffTests, string>, string> Effects => new()
    {
        { "Cindra_Fireball_Burst", 2.8, t => $"{FullHP - t.foe.hp}", $"{45 + 4 * 14}" },
        { "Card_StunHammer", 1, t => t.foe.fsm.CurState.id, HeroState.Dizzy },
        { "Torvin_Quake", 1, t => t.foe.fsm.CurState.id, HeroState.Dizzy },
        { "Vesk_Veil", 1, t => $"{t.me.CanBeSearched} {t.me.IsHideInGrass}", "False False" },
        { "Maelis_Bind", 0.6, t => $"{t.foe.curSpeed}", "0" },
        { "Maelis_Ward", 0.6, t => string.Join(' ', t.ally.BuffDefenses.Select(shield => shield.curDefenseHP)), "380" },
        { "Maelis_Spring", 1, t => $"{t.ally.hp > FullHP} {t.ally.immuneBuffType}", "True CBT_Debuff" },
        { "Card_IceCrystal", 1, t => t.foe.fsm.CurState.id, HeroState.Freeze },
        { "Card_ShockWave", 1, t => $"{t.foe.LogicPos.x - Stage.x > 130}", "True" },
        { "Card_Nightmare", 1, t => t.foe.fsm.CurState.id, HeroState.Fear },
        { "Card_Masquerade", 1, t => $"{t.me.IsDisguised}", "True" },
        { "Torvin_Maul2", 1, t => $"{t.foe.LogicPos.x - Stage.x > 50}", "True" },
        { "Card_ThornBlade", 1, t => $"{t.me.RetaliationType} {t.me.RetaliationDamageRate}", "All 0.5" },
        { "Halo_Crown", 1, t => $"{(float)t.foe.DamageRate:0.00} {t.foe.BoneAnim.Transform.LocalScale.Y:0.0}", "1.35 1.2" },
        { "Wrenna_Roll", 1, t => $"{t.me.curPyAtk - t.me.pyAtk - (int)(t.me.pyAtk * 0.7f)}", "0" },
    };

    [Theory]
    [MemberData(nameof(Effects), DisableDiscoveryEnumeration = true)]
    public void A_skill_does_what_it_promises(string skill, double seconds, Func<ContentBuffTests, string> look, string expected)
    {
        Use(skill);
        match.Play(seconds);
        Assert.Equal(expected, look(this));
    }

    [Fact]
    public void A_bulwark_wears_the_colour_of_its_side()
    {
        Use("Torvin_Bulwark");
        foreach (var hero in new[] { foe, ally })
        {
            var skill = SkillManager.SpawnSkill("Torvin_Bulwark", hero.camp, hero.LogicPos, new FixVector2(1, 0), hero);
            match.Play(0.2);
            Assert.Equal(hero == foe ? "Bulwark_Theirs" : "Bulwark", skill.Object.Child("Body").Get<SpriteRenderer>().Sprite.Name);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_spy_wears_another_heros_body(bool isGoingHome)
    {
        var skill = Use("Buff_Haste");
        if (isGoingHome)
            Assert.True(foe.GoHome());
        var own = foe.BoneAnim;
        foe.InitEffect();
        foe.ApplyBuff(new BuffSpyEntity { cancelType = BuffCancelType.BCT_Duration, duration = 1 }, skill);
        match.Play(0.5);
        Assert.NotSame(own, foe.BoneAnim);
        Assert.NotNull(foe.BoneAnim.Current);
        // Nothing of his own shows, neither what glows on him nor the ring of an enemy.
        Assert.Equal((false, "SI_Mark_Ally(Clone)"), (own.Object.Active, foe.playerEffect.Name));
        match.Play(1);
        Assert.Same(own, foe.BoneAnim);
        Assert.Equal((true, "SI_Mark_Enemy(Clone)"), (own.Visible && own.Object.Active, foe.playerEffect.Name));
    }

    public static TheoryData<Func<int, BuffBaseEntity>, Func<Player, object>> Lasting => new()
    {
        { _ => new BuffSpyEntity(), hero => hero.IsDisguised },
        { i => new BuffScaleEntity { scaleValue = 2 + i }, hero => hero.OwnBody.Transform.LocalScale.Y },
        { i => new BuffSetAnimSpeedEntity { speed = 2 + i }, hero => hero.GetCurAnimState().Speed },
        { i => new BuffReplaceWalkIdleAnimEntity { idleAnimName = "roar", walkAnimName = i == 0 ? "walk" : "charge" }, hero => hero.customIdleAnim + hero.customWalkAnim },
        { _ => new BuffVoidEntity(), hero => hero.IsLogicCollisionEnable() },
    };

    [Theory]
    [MemberData(nameof(Lasting), DisableDiscoveryEnumeration = true)]
    public void What_is_given_twice_lasts_to_the_end_of_the_second(Func<int, BuffBaseEntity> make, Func<Player, object> look)
    {
        var skill = Use("Buff_Haste");
        match.Play(0.2);
        object before = look(foe), given = null;
        for (int i = 0; i < 2; i++)
        {
            var buff = make(i);
            (buff.cancelType, buff.duration) = (BuffCancelType.BCT_Duration, 1);
            Assert.NotNull(foe.ApplyBuff(buff, skill));
            given = look(foe);
            match.Play(0.7);
        }
        Assert.NotEqual(before, given);
        Assert.Equal(given, look(foe));
        match.Play(0.5);
        Assert.Equal(before, look(foe));
    }

    [Fact]
    public void Who_puts_on_a_mask_while_he_is_struck_and_frozen_moves_and_stands_as_before()
    {
        var skill = Use("Buff_Haste");
        var own = foe.BoneAnim;
        foe.Flash();
        // The battle's first step can take three drawn frames to come.
        match.Play(0.15);
        Assert.NotEqual(Vec2.Zero, own.Shift);
        foe.Freeze(true);
        foe.ApplyBuff(new BuffSpyEntity { cancelType = BuffCancelType.BCT_Duration, duration = 1 }, skill);
        match.Play(0.5);
        Assert.Equal((true, false), (foe.IsDisguised, foe.BoneAnim.Enabled));
        foe.Freeze(false);
        match.Play(1);
        Assert.Equal((own, true, Vec2.Zero), (foe.BoneAnim, own.Enabled, own.Shift));
    }

    [Fact]
    public void The_third_spirit_bursts()
    {
        var lost = new List<int>();
        Use("Oduro_Attack1");
        for (int i = 0; i < 3; i++)
        {
            int before = foe.hp;
            match.Play(0.8);
            lost.Add(before - foe.hp);
            SkillManager.SpawnSkill("Oduro_Attack1", me.camp, me.LogicPos, new FixVector2(1, 0), me);
        }
        Assert.Equal(lost[0] + 65, lost[2]);
        Assert.Equal(lost[0], lost[1]);
    }

    [Theory]
    [InlineData("Card_IceCrystal", 2)]
    [InlineData("Golem_Wrath", 7)]
    public void Whoever_stays_in_a_field_stays_slow_and_is_free_outside(string skill, double seconds)
    {
        Use(skill);
        match.Play(1.6);
        float slow = foe.curSpeed;
        Assert.InRange(slow, 1, foe.speed - 1);
        int free = 0;
        for (int i = 0; i < seconds / 2 * 15; i++)
        {
            match.Play(1 / 15.0);
            free += foe.curSpeed == slow ? 0 : 1;
        }
        // Some slow anew with each blow.
        Assert.InRange(free, 0, seconds / 2 + 1);
        foe.Pos = Stage + new FixVector2(500, 0);
        match.Play(1);
        Assert.True(foe.curSpeed > slow);
    }

    [Fact]
    public void The_third_cut_heals_whoever_strikes_by_a_part_of_it()
    {
        Use("Buff_Haste");
        Assert.NotNull(me.SpawnCommonAttackSkill("Vesk_Attack3", FixVector2.zero, new FixVector2(1, 0)));
        match.Play(0.6);
        Assert.True(foe.hp < FullHP);
        Assert.Equal((int)((FullHP - foe.hp) * 0.25f), me.hp - FullHP);
    }

    [Fact]
    public void Who_takes_two_crowns_is_himself_again_in_the_end()
    {
        string Look() => $"{foe.GetMaterialByName("Body").GetColor(Material.MainColor)} {foe.BoneAnim.Transform.LocalScale.Y}";
        string before = Look();
        var crown = Use("Halo_Crown");
        match.Play(1);
        string golden = Look();
        SkillManager.SpawnSkill("Halo_Crown", me.camp, crown.LogicPos, new FixVector2(1, 0), me);
        match.Play(62);
        Assert.NotEqual(before, golden);
        Assert.Equal(before, Look());
    }

    [Fact]
    public void A_crown_that_ends_under_a_mask_is_gone_behind_it()
    {
        string Look() => $"{foe.GetMaterialByName("Body").GetColor(Material.MainColor)} {foe.BoneAnim.Transform.LocalScale.Y}";
        string before = Look();
        var crown = Use("Halo_Crown");
        match.Play(1);
        foe.ApplyBuff(new BuffSpyEntity { cancelType = BuffCancelType.BCT_Duration, duration = 2 }, crown);
        match.Play(0.5);
        Assert.Equal(1, foe.BoneAnim.Transform.LocalScale.Y);
        foe.buffMgr.RemoveBuffsWithName("Crown_Gold");
        foe.buffMgr.RemoveBuffsWithName("Crown_Size");
        match.Play(2);
        Assert.Equal((false, before), (foe.IsDisguised, Look()));
    }

    [Fact]
    public void Ice_shows_again_behind_the_flash_of_a_blow()
    {
        Use("Card_IceCrystal");
        match.Play(0.9);
        Assert.True(foe.IsFreezing());
        var ice = foe.BoneAnim.Tint;
        Assert.True(ice.B > ice.R && ice.B > 0, $"{ice}");
        foe.Flash();
        match.Play(0.1);
        Assert.NotEqual(ice, foe.BoneAnim.Tint);
        match.Play(0.3);
        Assert.Equal(ice, foe.BoneAnim.Tint);
        match.Play(2.5);
        Assert.Equal(AnimActorBase.defaultColor, foe.BoneAnim.Tint);
    }

    /// <summary>Alone and twice, until it is cleared, its skill ends, its giver dies or its host does.</summary>
    [Fact]
    public void Every_kind_of_buff_outlives_whatever_happens_around_it()
    {
        var kinds = typeof(BuffBaseEntity).Assembly.GetTypes().Where(t => t.IsSubclassOf(typeof(BuffBaseEntity))).OrderBy(t => t.Name).ToList();
        Assert.NotEmpty(kinds);
        Action<SkillBase>[] events = [_ => foe.buffMgr.Clear(), skill => skill.Break(), _ => me.CurHP = 0, _ => foe.CurHP = 0];
        int before = Listeners();
        string strike = foe.commonAttackSkills[0];
        foreach (var kind in kinds)
        {
            for (int i = 0; i < events.Length; i++)
            {
                var skill = Use("Buff_Haste");
                var buff = Authored(kind);
                for (int copies = 0; copies <= i % 2; copies++)
                    foe.ApplyBuff(buff, skill);
                match.Play(0.2);
                events[i](skill);
                match.Play(0.2);
                foe.buffMgr.Clear();
                foreach (var fallen in new[] { me, foe }.Where(player => player.IsDead))
                    fallen.Respawn(Stage.ToVector2);
                Assert.True(Listeners() == before, $"{kind.Name} still listens after {i}");
            }
        }
        match.Play(0.2);
        Assert.True(foe is { Visible: true, CanBeSearched: true, IsAttackValid: true, customWalkAnim: null } && foe.commonAttackSkills[0] == strike && foe.BoneAnim.Transform.LocalScale.Y == 1);
    }

    private static int Listeners() => Enumerable.Range(1, 23).Count(BattleEventSystem.HasEventListen);

    /// <summary>With names that the content knows.</summary>
    private static BuffBaseEntity Authored(Type kind)
    {
        var buff = (BuffBaseEntity)Activator.CreateInstance(kind);
        (buff.name, buff.cancelType, buff.duration, buff.changeColor) = ("tried", BuffCancelType.BCT_Duration, 900, true);
        foreach (var (field, value) in new[] { ("skillName", "Mst_Bite"), ("boneName", "Weapon"), ("origMatName", "Body"), ("fakeEffectName", "FX_Shade") })
        {
            if (kind.GetField(field) is { } found && found.FieldType == typeof(string))
                found.SetValue(buff, value);
        }
        return buff;
    }

    private Player Add(Camp camp)
    {
        int user = 50 + ActorManager.GetPlayers().Count;
        ActorManager.playerMap[user] = Assets.Instantiate(Assets.Load<Template>("Prefab/Player/Hero_Torvin")).Get<Player>();
        var player = ActorManager.SpawnPlayer(
            user, "Hero_Torvin", camp, 1, 0, 1, 0, default, 0, 0, false, 0, AchievementLevel.AL_NONE, 0, "dummy", false);
        player.serverID = GameManager.Ins.GetGlobalServerId();
        return player;
    }

    private SkillBase Use(string skill)
    {
        if (ObjectPool.mainPool.GetPrefabPool(skill) is null)
            ObjectPool.mainPool.CreatePrefabPool(new PrefabPool(Assets.Load<Template>("Prefab/Skill/" + skill)));
        SkillManager.skills.ToList().ForEach(live => live.Break());
        foreach (var (player, x) in new[] { (me, 0), (ally, -25), (foe, 34) })
        {
            player.buffMgr.Clear();
            player.curMaxHP = 100000;
            player.CurHP = FullHP;
            player.Pos = Stage + new FixVector2(x, 0);
            player.lastOperationTime = GameTime.time;
            player.TransitionIdle();
            player.ChangeDirNoMove(new FixVector2(1, 0));
        }
        var place = SkillManager.GetSkillPrefab(skill).IsProjectile ? me.LogicPos : me.LogicPos + new FixVector2(20, 0);
        return SkillManager.SpawnSkill(skill, me.camp, place, new FixVector2(1, 0), me);
    }
}
