using Game.Tests.Battle;
using Game.Tests.Data;
using ZyQ;

namespace Game.Tests.Skills;

/// <summary>The skills that the content gives, cast as in a match.</summary>
public sealed class HeroSkillTests : IDisposable
{
    private readonly TestBattle battle;

    public HeroSkillTests()
    {
        (Log.Output, Log.Kept) = (null, true);
        battle = new TestBattle();
        Content.MountDefault();
        ObjectPool.Init();
        foreach (string pool in new[] { "Common", "Npc/Npc" })
            Join("Prefab/" + pool + "_Pool");
    }

    public static TheoryData<string> Heroes => [.. TestTables.GameData().HeroInfo.Select(static hero => hero.ResId)];

    /// <summary>Each cast by its own rules: the hero has to accept it, and it must run to its end without a word in the log.</summary>
    [Theory]
    [MemberData(nameof(Heroes))]
    public void Every_skill_of_a_hero_can_be_cast_and_ends(string resId)
    {
        Join("Prefab/Player/" + resId + "_Pool");
        var row = DataManager.GameData.GetHeroInfoByResId(resId);
        foreach (int weapon in row.WeaponIds)
            Join("Prefab/Char_Avatar_Pool/Weapon/" + DataManager.GameData.GetWeaponInfoById(weapon).ResId);
        var me = Place(resId, Camp.Blue, 300);
        var friend = Place("Hero_Wrenna", Camp.Blue, 270);
        var foe = Place("Hero_Torvin", Camp.Red, 380);
        battle.Step(2);
        Log.Take();
        foreach (string skill in row.ValidSkillNames)
        {
            me.ClearAllSkillCD();
            (me.CurMP, me.CurXP) = (me.curMaxMP, me.maxXP);
            Heal(me, friend, foe);
            me.Pos = new FixVector2(300, 300);
            foe.Pos = new FixVector2(345, 300);
            me.TransitionIdle();
            me.ChangeDirNoMove(new FixVector2(1, 0));
            battle.Step(2);
            var template = SkillManager.GetSkillPrefab(skill);
            Assert.True(template is not null, $"{skill} is in no pool");
            bool isPlainAttack = skill.Contains("_Attack", StringComparison.Ordinal) || skill.Contains("_Maul", StringComparison.Ordinal);
            if (isPlainAttack)
                Assert.NotNull(me.SpawnCommonAttackSkill(skill, FixVector2.zero, new FixVector2(1, 0)));
            else
                Assert.True(me.UseSkill(skill, template.IsDirectionCastType ? FixVector2.zero : foe.LogicPos, new FixVector2(1, 0), null), $"{resId} refuses {skill}");
            for (int i = 0; i < 150 && SkillManager.skills.Count > 0; i++)
                battle.Step();
            Assert.Empty(SkillManager.skills);
            Assert.DoesNotContain(Log.Take(LogLevel.Error), line => line.Contains("技能", StringComparison.Ordinal) || line.Contains("特效", StringComparison.Ordinal));
            if (template.atkPower > 0 && template.castTargetType == SkillBase.CastTargetType.Enemy && skill != "Vesk_Reap_Return")
                Assert.True(foe.hp < foe.curMaxHP, $"{skill} does no damage");
        }
    }

    /// <summary>Figures are read before a hero is raised, so those of a raised one have to be true as well.</summary>
    [Theory]
    [MemberData(nameof(Heroes))]
    public void A_skill_hurts_as_much_as_its_figures_say(string resId)
    {
        Join("Prefab/Player/" + resId + "_Pool");
        var me = Place(resId, Camp.Blue, 300);
        var foe = Place("Hero_Torvin", Camp.Red, 345);
        me.heroQuality = DataManager.Constant.HeroHighestQuality;
        // One use may hit more than once, even in one step.
        int hit = 0;
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_BEHIT, p => hit = hit == 0 ? (int)p[1] : hit);
        var row = DataManager.GameData.GetHeroInfoByResId(resId);
        foreach (var skill in row.SkillIds.Select(id => DataManager.GameData.GetSkillInfoById(id)).Where(skill => skill.SkillHarm > 0))
        {
            (me.CurMP, me.CurXP) = (me.curMaxMP, me.maxXP);
            Heal(foe);
            (me.Pos, foe.Pos) = (new FixVector2(300, 300), new FixVector2(345, 300));
            battle.Step(2);
            hit = 0;
            battle.UseSkill(me, skill.ResId);
            battle.Step(60);
            int told = 0;
            float cooldown = 0;
            Login.GetSkillAttribut(me.heroId, me.heroQuality, skill.Id, ref told, ref cooldown);
            Assert.Equal((skill.ResId, told), (skill.ResId, hit));
        }
    }

    /// <summary>The way of the button: one command when it is pressed, one when it is let go.</summary>
    [Theory]
    [InlineData(2, 110, 150)]
    [InlineData(25, 270, 270)]
    public void A_bow_drawn_longer_hits_harder(int steps, int least, int most)
    {
        Join("Prefab/Player/Hero_Wrenna_Pool");
        var me = Place("Hero_Wrenna", Camp.Blue, 300);
        var foe = Place("Hero_Torvin", Camp.Red, 380);
        foe.pyDef = 0;
        battle.Step(2);
        me.CurMP = me.curMaxMP;
        Heal(foe);
        battle.UseSkill(me, "Wrenna_Longshot_Draw");
        battle.Step(steps);
        Assert.Equal("Wrenna_Longshot_Draw", Assert.Single(SkillManager.skills).skillResId);
        battle.UseSkill(me, "Wrenna_Longshot");
        battle.Step(12);
        Assert.InRange(foe.curMaxHP - foe.hp, least, most);
        Assert.Empty(SkillManager.skills);
    }

    /// <summary>The wolves stay nearly until the next call: a giant that doesn't join them would hardly ever come.</summary>
    [Theory]
    [InlineData("Oduro_Pack", "Oduro_Colossus")]
    [InlineData("Oduro_Colossus", "Oduro_Pack")]
    public void Wolves_and_giant_fight_side_by_side(string first, string second)
    {
        Join("Prefab/Player/Hero_Oduro_Pool");
        var me = Place("Hero_Oduro", Camp.Blue, 300);
        battle.Step(2);
        foreach (string call in new[] { first, second })
        {
            (me.CurMP, me.CurXP) = (me.curMaxMP, me.maxXP);
            Assert.True(me.UseSkill(call, FixVector2.zero, FixVector2.zero, null));
            battle.Step(30);
        }
        Assert.Equal(3, ActorManager.GetPlayerNpcCount(me));
    }

    [Theory]
    [InlineData("", true)]
    [InlineData(HeroState.Death, false)]
    [InlineData(HeroState.Freeze, false)]
    public void A_card_is_played_by_whoever_can_act_and_kept_by_all_others(string state, bool isPlayed)
    {
        var me = Place("Hero_Torvin", Camp.Blue, 300);
        battle.Step(2);
        Assert.True(me.AddSkillCard("Card_Rush", null));
        if (state == HeroState.Death)
            me.CurHP = 0;
        else if (state.Length > 0)
            me.fsm.ChangeState(state);
        int card = DataManager.GameData.GetSkillInfoByResId("Card_Rush").Id;
        battle.Send(new game.GameCmd { userId = me.userID, ct = game.CmdType.ct_useskillcard, uscCmd = new game.UserSkillCmd { skillId = card } });
        battle.Step();
        Assert.Equal(isPlayed, !me.IsSkillCard("Card_Rush"));
    }

    [Fact]
    public void A_hook_that_caught_nobody_is_no_trap()
    {
        Join("Prefab/Player/Hero_Vesk_Pool");
        var me = Place("Hero_Vesk", Camp.Blue, 300);
        var late = Place("Hero_Torvin", Camp.Red, 800);
        battle.Step(2);
        Heal(me, late);
        me.CurMP = me.curMaxMP;
        battle.UseSkill(me, "Vesk_Hook");
        battle.Step(12);
        late.Pos = SkillManager.skills[0].LogicPos;
        battle.Step(15);
        Assert.Equal((300, late.curMaxHP), ((int)me.LogicPos.x, late.hp));
    }

    [Theory]
    [InlineData(2, 200, true)]
    [InlineData(2, 400, false)]
    [InlineData(25, 400, true)]
    public void A_bow_drawn_longer_reaches_farther(int steps, float away, bool isHit)
    {
        Join("Prefab/Player/Hero_Wrenna_Pool");
        var me = Place("Hero_Wrenna", Camp.Blue, 300);
        var foe = Place("Hero_Torvin", Camp.Red, 300 + away);
        battle.Step(2);
        Heal(me, foe);
        me.CurMP = me.curMaxMP;
        battle.UseSkill(me, "Wrenna_Longshot_Draw");
        battle.Step(steps);
        battle.UseSkill(me, "Wrenna_Longshot");
        battle.Step(15);
        Assert.Equal(isHit, foe.hp < foe.curMaxHP);
    }

    [Theory]
    [InlineData(HeroState.Dizzy, 1f)]
    [InlineData(HeroState.Freeze, null)]
    public void Whoever_is_disabled_lets_the_bow_go(string state, float? seconds)
    {
        Join("Prefab/Player/Hero_Wrenna_Pool");
        var me = Place("Hero_Wrenna", Camp.Blue, 300);
        battle.Step(2);
        float pace = me.curSpeed;
        battle.UseSkill(me, "Wrenna_Longshot_Draw");
        battle.Step(5);
        Assert.True(me.curSpeed < pace);
        Assert.True(seconds is null ? me.fsm.ChangeState(state) : me.fsm.ChangeState(state, [seconds]));
        battle.Step(2);
        Assert.Empty(SkillManager.skills);
        Assert.Equal(pace, me.curSpeed);
    }

    [Fact]
    public void The_second_press_of_a_linked_skill_brings_the_hero_back()
    {
        Join("Prefab/Player/Hero_Vesk_Pool");
        var me = Place("Hero_Vesk", Camp.Blue, 300);
        var behind = Place("Hero_Torvin", Camp.Red, 330);
        battle.Step(2);
        me.CurXP = me.maxXP;
        Heal(behind);
        battle.UseSkill(me, "Vesk_Reap");
        battle.Step(10);
        Assert.InRange((float)me.LogicPos.x, 480, 510);
        int hp = behind.hp;
        Assert.True(hp < behind.curMaxHP);
        battle.UseSkill(me, "Vesk_Reap");
        battle.Step(3);
        Assert.InRange((float)me.LogicPos.x, 290, 310);
        Assert.True(behind.hp < hp);
        battle.Step(15);
        Assert.Empty(SkillManager.skills);
        Assert.False(me.IsSkillInLinkedCD("Vesk_Reap"));
        Assert.True(me.IsSkillInCD("Vesk_Reap"));
    }

    public void Dispose()
    {
        battle.Dispose();
        Log.Take();
        (Log.Output, Log.Kept) = (Console.Error, false);
    }

    /// <summary>Whatever another client asks for.</summary>
    [Theory]
    [InlineData("Maelis_Bloom", 100, 100)] // placed, and in reach
    [InlineData("Maelis_Bloom", 5000, 260)]
    [InlineData("Maelis_Bloom", 1e30f, 260)]
    [InlineData("Maelis_Bind", 5000, 0)] // begins at its hero
    public void No_skill_begins_farther_away_than_it_reaches(string skill, float asked, float begun)
    {
        Join("Prefab/Player/Hero_Maelis_Pool");
        var hero = Place("Hero_Maelis", Camp.Blue, 300);
        battle.Step(2);
        battle.UseSkill(hero, skill, 300 + asked, 300);
        for (int i = 0; i < 10 && SkillManager.skills.Count == 0; i++)
            battle.Step();
        Assert.Equal(begun, (float)(SkillManager.skills[0].LogicPos - hero.LogicPos).magnitude, 40f);
    }

    [Theory]
    [InlineData("Hero_Wrenna", "Wrenna_Longshot_Draw", true)] // while its button is held
    [InlineData("Hero_Vesk", "Vesk_Reap_Return", false)] // a follow-up, and nothing to follow
    [InlineData("Hero_Cindra", "Cindra_Frostball", false)] // another staff brings it
    [InlineData("Hero_Torvin", "Torvin_Attack3", false)] // a plain strike
    public void Only_what_is_on_a_heros_buttons_can_be_ordered(string resId, string skill, bool isHis)
    {
        Join("Prefab/Player/" + resId + "_Pool");
        var hero = Place(resId, Camp.Blue, 300);
        battle.Step(2);
        battle.UseSkill(hero, skill);
        battle.Step();
        Assert.Equal(isHis, SkillManager.skills.Count > 0);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(30)]
    [InlineData(float.PositiveInfinity)]
    public void No_shot_flies_faster_for_a_longer_aim(float aim)
    {
        Join("Prefab/Player/Hero_Cindra_Pool");
        var hero = Place("Hero_Cindra", Camp.Blue, 300);
        battle.Step(2);
        battle.UseSkill(hero, "Cindra_Fireball", dirX: aim);
        for (int i = 0; i < 10 && SkillManager.skills.Count == 0; i++)
            battle.Step();
        var shot = SkillManager.skills[0];
        var before = shot.LogicPos;
        battle.Step(3);
        Assert.InRange((float)(shot.LogicPos - before).magnitude, 20, 200);
    }

    private static void Join(string pool)
    {
        ObjectPool.mainPool ??= new SceneObject("Main").Add<SpawnPool>();
        foreach (var options in Assets.Load<Template>(pool).Get<SpawnPool>()._perPrefabPoolOptions)
        {
            if (ObjectPool.mainPool.GetPrefabPool(options.prefab.Name) is null)
                ObjectPool.mainPool.CreatePrefabPool(new PrefabPool(options.prefab));
        }
    }

    private Player Place(string resId, Camp camp, float x)
    {
        var hero = battle.AddHero(resId, camp, x, 300);
        hero.curMaxHP = hero.maxHP = 9000;
        hero.curMaxMP = hero.maxMP = 900;
        return hero;
    }

    private static void Heal(params Player[] heroes)
    {
        foreach (var hero in heroes)
            hero.CurHP = hero.curMaxHP;
    }
}
