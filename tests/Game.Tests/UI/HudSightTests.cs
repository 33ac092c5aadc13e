/*
 * Checks what the display shows or hides during a match: hints, signals, bars, titles, map icons
 * and flying numbers. Each test puts the match that HudMatch started into a certain situation, by
 * moving actors, setting fields or pressing keys, lets some time run and then reads the widgets.
 * Places in the world go through WorldToScreen before they are compared with widgets. Many checks
 * come in pairs, first that something is seen and later that it is gone.
 */
using ZyQ;

namespace Game.Tests.UI;

/// <summary>What the display tells its player, and what it keeps from him.</summary>
public sealed class HudSightTests : HudMatch
{
    [Fact]
    public void The_world_stays_upright_when_the_hero_strikes_to_the_left()
    {
        Me.ChangeDir(new FixVector2(-1, 0));
        Me.PlaySkillAnim("Hero_Cindra_attack1");
        host.Frame();
        var camera = root.MainCamera;
        // A point 50 to the right of the hero must also lie to his right on the screen. If turning
        // him mirrored the view, the order would be reversed.
        Assert.True(camera.WorldToScreen(Me.Transform.Position + new Vec3(50, 0)).X > camera.WorldToScreen(Me.Transform.Position).X);
    }

    [Fact]
    public void Who_strikes_at_a_shielded_base_is_told_about_its_guards()
    {
        // The enemies are sent to the hero's old place before he leaves it, so none of them stands
        // near the tower to be struck in its stead.
        foreach (var enemy in ActorManager.GetPlayers().Where(p => p.camp != Me.camp))
            enemy.LogicPos = Me.LogicPos;
        Me.LogicPos = root.GetEnemyTower().LogicPos - new FixVector2(150, 0);
        // Hidden first, so that the hint found afterwards must come from this strike.
        hud.goalHint.SetActive(false);
        host.Key(Key.Space);
        host.Frame();
        Assert.True(hud.goalHint.Active);
        Assert.Equal(Lang.Text(176), hud.goalHint.Child("Text").Read());
    }

    [Fact]
    public void The_way_home_is_shown_until_he_is_there()
    {
        // The hero walks away from his starting place first, or arriving there would prove
        // nothing.
        host.KeyDown(Key.D);
        host.Run(1);
        host.KeyUp(Key.D);
        host.Run(0.3);
        host.Key(Key.B);
        host.Run(2);
        Assert.True(hud.homeWay.Active);
        // After 2 seconds the bar is partly full, and after 6 in all the hero must stand exactly
        // on his spawn point.
        Assert.InRange(hud.homeFill.Fill, 0.2f, 0.6f);
        host.Run(4);
        Assert.False(hud.homeWay.Active);
        Assert.Equal(Me.spawnPoint, Me.LogicPos.ToVector2);
    }

    [Fact]
    public void A_signal_stands_on_the_screen()
    {
        host.Key(Key.Z);
        host.Run(0.5);
        var bubble = hud.SignalLayout.Children[0].Rect;
        Assert.InRange(Middle(bubble).X, 0, 400);
    }

    [Fact]
    public void Friends_who_signal_at_once_can_all_be_read()
    {
        foreach (var friend in ActorManager.GetPlayers().Where(p => p.camp == Me.camp && p != Me))
            friend.UseSginal(31);
        host.Run(0.5);
        var bubbles = hud.SignalLayout.Children;
        Assert.Equal(2, bubbles.Count);
        // The first bubble must be higher by at least its own height, so the two don't overlap.
        Assert.True(Middle(bubbles[0].Rect).Y - Middle(bubbles[1].Rect).Y >= bubbles[0].Rect.SizeDelta.Y);
    }

    [Fact]
    public void A_face_is_picked_and_stands_above_the_hero_for_a_while()
    {
        // The second round shows that a face can be picked again after the first bubble has gone.
        for (int i = 0; i < 2; i++)
        {
            host.Key(Key.T);
            host.Frame();
            // The face is looked up after T and a frame, when the choice is open and laid out.
            var face = Middle(hud.Child("Map_Corner/Faces/Choice/Wink").Rect);
            host.Press(0, face.X, face.Y);
            host.Frame();
            host.Release(0, face.X, face.Y);
            host.Run(0.7);
            var bubble = hud.HPMP_UI_Root.Object.Child("Bubble/Group").Rect;
            var hero = root.MainCamera.WorldToScreen(Me.Transform.Position);
            Assert.InRange(Middle(bubble).Y - hero.Y, 100, 260);
            Assert.InRange(Middle(bubble).X - hero.X, -5, 5);
            host.Run(3);
            Assert.Null(hud.HPMP_UI_Root.Object.Child("Bubble"));
        }
    }

    [Fact]
    public void A_blinded_hero_sees_what_is_near()
    {
        // Serves just as the source that ApplyBuff asks for; the range and the duration come from
        // the buff itself.
        var skill = SkillManager.SpawnSkill("Halo_Mend", Camp.Yellow, FixVector2.zero, FixVector2.zero, ActorManager.mapActor);
        Assert.NotNull(Me.ApplyBuff(new BuffMaskEntity { cancelType = BuffCancelType.BCT_Duration, duration = 1, maskRange = 100 }, skill));
        host.Run(0.5);
        Assert.True(hud.skillMask.Active);
        var hole = hud.skillMask.Child("Hole").Rect;
        // The place on the screen of a point 100 to the right of the hero, which is the buff's
        // maskRange. The size of the hole has to match that distance.
        var edge = root.MainCamera.WorldToScreen(Me.Transform.Position + new Vec3(100, 0));
        Assert.InRange(edge.X - Middle(hole).X, hole.WorldScale.X * 19, hole.WorldScale.X * 24);
        // By now 1.5 seconds have passed for a duration of 1, so the mask must be gone.
        host.Run(1);
        Assert.False(hud.skillMask.Active);
    }

    [Fact]
    public void The_player_reads_his_kills_from_the_first_battle_on()
    {
        BettleField.StatSetValue(Me.Object, (int)StatField.KillCount, 3);
        Assert.Equal("3", hud.Child("OwnScore/Kills").Read());
    }

    [Fact]
    public void Teams_wear_the_colours_of_their_camps()
    {
        for (int team = 0; team < 4; team++)
        {
            // Camps are counted from one above the team's index: team 0 wears the name of the camp
            // with value 1.
            string camp = ((Camp)team + 1).ToString();
            Assert.Equal(
                (camp, camp, camp),
                (hud.abysmDungeonTeamRankIconLis[team].Object.Name, hud.abysmDungeonBossDeathUI[team].Name, hud.abysmDungeonPlayerCampUI[team].Name));
        }
    }

    [Fact]
    public void Bars_and_marks_tell_of_growth_of_a_helpers_time_and_of_a_struck_guard()
    {
        Me.GrowPropertyCount = 2;
        Assert.Equal((true, "2"), (Me.tmHPBar.Child("Growing_Icon").Active, Me.tmHPBar.Child("Growing_Icon/DC_Growing_Text").Read()));

        var helper = ActorManager.SpawnNPC("Npc_Troll", Me, Me.LogicPos);
        // Half of the 4 seconds will be used up after 2, hence a fill of about 0.5.
        helper.duration = 4;
        host.Run(2);
        Assert.True(helper.tmHPBar.Child("Time_Bar").Active);
        Assert.InRange(helper.tmHPBar.Child("Time_Bar").Get<Image>().Fill, 0.4f, 0.6f);

        foreach (var building in ActorManager.GetTowers().Where(tower => tower.camp == Me.camp))
        {
            BattleEventSystem.DispachEvent(ZyQEvent.EVENT_BEHIT, building);
            host.Run(0.2);
            Assert.True(building.MiniMapIcon.Child("Ani_Effect").Get<Image>().Color.A > 0.5f);
            // The flash has to fade out completely before the next tower is struck, so each icon
            // is judged by its own blow.
            host.Run(1);
            Assert.Equal(0, building.MiniMapIcon.Child("Ani_Effect").Get<Image>().Color.A);
        }
    }

    /// <summary>
    /// The lowest level shows no title, the middle one shows text and border, and the highest adds
    /// the light.
    /// </summary>
    [Theory]
    [InlineData(AchievementLevel.AL_EASY, false, false)]
    [InlineData(AchievementLevel.AL_MID, true, false)]
    [InlineData(AchievementLevel.AL_HARD, true, true)]
    public void Everybody_reads_the_title_that_a_player_wears(AchievementLevel level, bool isShown, bool shines)
    {
        var friend = ActorManager.GetPlayers().First(p => p.camp == Me.camp && p != Me);
        (friend.achievementId, friend.achievementLevel, friend.haveForcePass) = (1, level, true);
        // The bar is made anew after the fields are set, so that it is built with the title.
        friend.CreateHPBar();
        var bar = friend.tmHPBar;
        var border = bar.Child("DC_HonorTitle_Border").Get<Image>();
        var title = border.Child("DC_HonorName_Text").Get<Text>();
        Assert.Equal((isShown, isShown), (title.Active, border.Enabled && border.Sprite.Alive() is not null));
        Assert.Equal(shines, title.Child("Light").Active);
        if (isShown)
            Assert.Equal("Champion", title.Value);
        Assert.NotNull(bar.Child("DC_Name_Text").Get<Text>().Material.Alive());
    }

    [Fact]
    public void A_monster_says_what_it_gives_and_in_a_crowd_names_go()
    {
        // Monsters appear some time after the start. If none comes within 1800 frames, the access
        // to the first one below fails the test.
        for (int i = 0; i < 1800 && ActorManager.GetWildMonsters().Count == 0; i++)
            host.Frame();
        var monster = ActorManager.GetWildMonsters()[0];
        var friend = ActorManager.GetPlayers().First(p => p.camp == Me.camp && p != Me);
        Me.LogicPos = monster.LogicPos + new FixVector2(150, 0);
        host.Run(2);
        var sign = monster.tmHPBar.Child("Text").Get<Text>();
        Assert.Equal(("Might", 1f), (sign.Value, sign.Color.A));
        // With the hero 150 away and the friend on the spot, two players are near, and the sign
        // must fade out completely.
        friend.LogicPos = monster.LogicPos;
        host.Run(2);
        Assert.Equal(0, sign.Color.A);
    }

    [Fact]
    public void Numbers_of_a_helpers_blows_fly_away_from_his_hero()
    {
        // The foe stands between the two: hero at 0, foe at 100, helper at 200. A number that flew
        // away from the helper would go left, but away from the hero it goes right, and that is
        // what is expected.
        var foe = ActorManager.GetPlayers().First(p => p.camp != Me.camp);
        var helper = ActorManager.SpawnNPC("Npc_Troll", Me, Me.LogicPos + new FixVector2(200, 0));
        foe.Pos = Me.LogicPos + new FixVector2(100, 0);
        host.Run(0.2);
        foe.DecreaseHP(helper, 5, AttackType.Common);
        // The newest number is the last in the list, so it is fetched straight after the blow.
        var number = HurtTextManager.hurtTexts[^1].Transform;
        float from = number.Position.X;
        host.Run(0.2);
        Assert.True(number.Position.X > from + 1);
    }

    [Fact]
    public void A_disguise_outlasts_the_alarm_of_the_bar()
    {
        var widget = Assets.Instantiate(Assets.Load<Template>("Prefab/UI/HP_Bar_Player"), hud.HPMP_UI_Root.Object);
        var bar = new Bar();
        bar.Init(widget.Child("HP_Bar_BG").Transform, "HP_Bar");
        var disguise = new Color(0, 0, 1);
        bar.ChangeColor(disguise, disguise);
        // Full, nearly empty and well filled again: the disguise must survive both the change to a
        // low value and the way back from it.
        foreach (float hp in new[] { 1, 0.2f, 0.9f })
        {
            bar.SetFillAmount(hp, 100);
            host.Run(0.1);
        }
        Assert.Equal(disguise, widget.Child("HP_Bar_BG/HP_Bar").Get<Image>().Color);
    }
}
