/*
 * Steers the hero through the stick, the skill buttons and the keyboard, and checks that he walks,
 * aims and strikes as the input says. Fingers have numbers, so several can be down at once, and a
 * press needs a frame or some time before its effect is read. Whether a skill went out is read
 * from IsSkillInCD: in cooldown means sent. Where a test needs a death, it deals 100,000 damage in
 * an enemy's name. The match, the display and the helpers Drag and Middle come from HudMatch,
 * fresh for each test.
 */
using Engine.Tests;
using ZyQ;

namespace Game.Tests.UI;

/// <summary>Plays through the real widgets, with fingers and with keys.</summary>
public sealed class HudTests : HudMatch
{
    [Fact]
    public void The_stick_walks_the_hero_and_lets_him_stand()
    {
        var from = Me.LogicPos;
        var knob = Middle(hud.joystick.bg);
        host.Press(1, knob.X, knob.Y);
        Drag(1, knob, knob + new Vec2(0, 90));
        host.Run(1);
        Assert.True(Me.LogicPos.y > from.y + 50);
        host.Release(1, knob.X, knob.Y + 90);
        // Gives the hero time to come to a stop before his resting place is noted.
        host.Run(0.3);
        var rest = Me.LogicPos;
        host.Run(0.5);
        Assert.Equal(rest, Me.LogicPos);
    }

    /// <summary>The stick's area is wide: the mouse lies on it, too, while a key walks.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Another_finger_on_the_stick_stops_nobody(bool byKey)
    {
        var knob = Middle(hud.joystick.bg);
        if (byKey)
            host.KeyDown(Key.W);
        else
            host.Press(1, knob.X, knob.Y);
        // In the case with the key, pointer 1 isn't pressed, so this is just a pointer passing
        // over the stick.
        Drag(1, knob, knob + new Vec2(0, 90));
        // A second drag, to the right. If it steered the hero, x would change, which is why x is
        // compared exactly below.
        host.Drag(knob + new Vec2(60, 0), knob + new Vec2(120, 0));
        host.Run(0.3);
        var from = Me.LogicPos;
        host.Run(0.5);
        Assert.True(Me.LogicPos.y > from.y + 20);
        Assert.Equal(from.x, Me.LogicPos.x);
    }

    /// <summary>A finger that doesn't move says nothing.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_holds_the_stick_walks_on_behind_a_stun_and_behind_his_death(bool isStunned)
    {
        var knob = Middle(hud.joystick.bg);
        host.Press(1, knob.X, knob.Y);
        Drag(1, knob, knob + new Vec2(90, 0));
        host.Run(0.5);
        // The stun lasts 0.5: at 0.3 the hero must stand, and at 0.8 he must walk again. After a
        // death he gets 6 more seconds to come back.
        if (isStunned)
            Assert.True(Me.fsm.ChangeState("Dizzy", [0.5f]));
        else
            Me.DecreaseHP(ActorManager.GetPlayers().First(p => p.camp != Me.camp), 100_000, AttackType.Common);
        host.Run(0.3);
        Assert.False(Me.IsWalking());
        host.Run(isStunned ? 0.5 : 6);
        // No move was sent since the drag, so the direction has to come from what the stick still
        // holds.
        Assert.True(Me.IsWalking());
        Assert.Equal(DIRECTION.Right, Me.Dir);
        host.Release(1, knob.X + 90, knob.Y);
        host.Run(0.3);
        Assert.True(Me.IsIdle());
    }

    /// <summary>
    /// The same card is picked three times. Its description must appear the first two times, with
    /// the same text, and be missing the third time.
    /// </summary>
    [Fact]
    public void A_picked_card_tells_twice_what_it_does()
    {
        var told = new List<string>();
        for (int i = 0; i < 3; i++)
        {
            // Hidden before each pick, so that a text left from the round before isn't counted as
            // a new one.
            hud.goalHint.SetActive(false);
            Me.ClearAllSkillCard();
            Assert.True(Me.AddSkillCard("Card_Rush", null));
            told.Add(hud.goalHint.SelfActive ? hud.goalHint.Child("Text").Get<Text>().Value : "");
        }
        Assert.Equal(["Rush: Run much faster for a while.", told[0], ""], told);
    }

    [Fact]
    public void A_finger_aims_and_the_skill_flies_where_it_points()
    {
        // The first of Cindra's skills is a ball of fire.
        var button = hud.fixedSkillButtons[0];
        var middle = Middle(button.Object.Rect);
        host.Press(2, middle.X, middle.Y);
        host.Frame();
        Assert.True(button.Pressed);
        Drag(2, middle, middle + new Vec2(0, 80));
        // Dragging 80 straight up must give a direction of length one, whose Y is therefore about
        // 1.
        Assert.InRange(hud.skillSlot.curSkillDir.Y, 0.99f, 1.01f);
        host.Release(2, middle.X, middle.Y + 80);
        host.Run(0.3);
        Assert.True(Me.IsSkillInCD(Me.skills[0]));
        // The hero himself turns as well: the y of his direction rounds to 1.
        Assert.Equal(1, Scalar.ToInt((float)Me.GetDirVector().y));
    }

    [Fact]
    public void A_slow_finger_aims_as_well()
    {
        var middle = Middle(hud.fixedSkillButtons[0].Object.Rect);
        host.Press(2, middle.X, middle.Y);
        // One pixel in each frame, 60 in all. Each step is tiny, so the aim must be measured from
        // where the finger went down and not from the last step.
        for (int i = 1; i <= 60; i++)
        {
            host.Move(2, middle.X, middle.Y - i);
            host.Frame();
        }
        Assert.InRange(hud.skillSlot.curSkillDir.Y, -1.01f, -0.99f);
    }

    /// <summary>
    /// With Maelis_Bloom the one who is hurt gets the help: the hero in the first case, the friend
    /// in the second. Oduro_Thicket stays with the hero although the friend is hurt.
    /// </summary>
    [Theory]
    [InlineData("Maelis_Bloom", false, true)]
    [InlineData("Maelis_Bloom", true, false)]
    [InlineData("Oduro_Thicket", true, true)]
    public void A_tapped_help_goes_to_a_friend_or_to_oneself(string skill, bool isFriendHurt, bool isForMe)
    {
        var friend = ActorManager.GetPlayers().First(p => p.camp == Me.camp && p != Me);
        friend.LogicPos = Me.LogicPos + new FixVector2(120, 0);
        // The friend is hidden and must be found nevertheless, as the second case shows.
        friend.Hide(true);
        if (isFriendHurt)
            friend.CurHP = friend.curMaxHP / 2;
        else
            Me.CurHP = Me.curMaxHP / 2;
        // Starts with a length of about 1.41, which matches neither 0 nor 120, so a value that was
        // left untouched would fail.
        var way = new Vec2(-1, -1);
        var template = Assets.Load<Template>("Prefab/Skill/" + skill).Get<ZyQBase.SkillBase>();
        Assert.True(hud.skillSlot.GetSkillAutoTargetPos(template, ref way));
        // The way is measured from the hero: 0 means himself, and 120 is the distance at which the
        // friend was placed.
        Assert.Equal(isForMe ? 0 : 120, way.Length, 0.1f);
    }

    [Fact]
    public void Letting_go_on_the_cancel_button_sends_nothing()
    {
        var button = hud.fixedSkillButtons[0];
        var middle = Middle(button.Object.Rect);
        host.Press(2, middle.X, middle.Y);
        // Swings the aim from side to side for 60 drags of 4 frames each, 240 frames, and the
        // cancel button must still be shown after that.
        for (int i = 0; i < 60; i++)
            Drag(2, middle, middle + new Vec2(i % 2 == 0 ? 60 : -60, 40));
        Assert.True(hud.skillSlot.IsSkillCancelBtnShow());
        var cancel = Middle(hud.skillSlot.skillCancelBtn);
        Drag(2, middle, cancel);
        host.Release(2, cancel.X, cancel.Y);
        host.Run(0.3);
        // No cooldown, so the skill wasn't sent, and the cancel button goes away with the aim.
        Assert.False(Me.IsSkillInCD(Me.skills[0]));
        Assert.False(hud.skillSlot.IsSkillCancelBtnShow());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void A_skill_that_was_held_when_the_hero_fell_is_no_longer_aimed_when_he_is_back(int index)
    {
        var middle = Middle(hud.fixedSkillButtons[index].Object.Rect);
        host.Press(2, middle.X, middle.Y);
        Drag(2, middle, middle + new Vec2(0, 80));
        // The hero falls while the finger is still down, so the button gets no release at that
        // moment.
        Me.DecreaseHP(ActorManager.GetPlayers().First(p => p.camp != Me.camp), 100_000, AttackType.Common);
        Assert.True(Me.IsDead);
        for (int i = 0; i < 900 && Me.IsDead; i++)
            host.Frame();
        host.Run(0.5);
        Assert.True(Me.IsAlive);
        // The finger is lifted only now, after the return. This late release must not send the
        // skill.
        host.Release(2, middle.X, middle.Y + 80);
        host.Run(0.3);
        Assert.False(Me.IsSkillInCD(Me.skills[index]));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_comes_back_walks_only_while_the_stick_is_held(bool holdsOn)
    {
        host.KeyDown(Key.W);
        host.Run(0.3);
        Me.DecreaseHP(ActorManager.GetPlayers().First(p => p.camp != Me.camp), 100_000, AttackType.Common);
        host.Run(0.3);
        // The key is let go while the hero is dead, when there is no walk to stop. The return must
        // still take notice of it.
        if (!holdsOn)
            host.KeyUp(Key.W);
        for (int i = 0; i < 900 && Me.IsDead; i++)
            host.Frame();
        host.Run(0.5);
        // As behind a lost line.
        UIManager.Ins.EndOldWalk();
        var from = Me.LogicPos;
        host.Run(0.5);
        // Holds in both directions: with the key held he has to move, and without it he must not.
        Assert.Equal(holdsOn, Me.LogicPos.y > from.y + 20);
    }

    [Fact]
    public void A_blow_makes_nobody_forget_the_stick_that_he_holds()
    {
        var knob = Middle(hud.joystick.bg);
        host.Press(1, knob.X, knob.Y);
        Drag(1, knob, knob + new Vec2(0, 90));
        // The strike comes while the stick is held and must not wipe out the stored direction.
        GameLogicProcess.Attack(Vec2.Zero, Vec2.Right);
        host.Run(1);
        // Forces the hero to stand, so that walking at the end can come just from the stick that
        // is still held.
        Me.Idle();
        // As behind a lost line.
        UIManager.Ins.EndOldWalk();
        host.Run(0.3);
        Assert.True(Me.IsWalking());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_waits_for_his_return_looks_around(bool byKey)
    {
        Me.DecreaseHP(ActorManager.GetPlayers().First(p => p.camp != Me.camp), 100_000, AttackType.Common);
        // Waits at most 300 frames for the notice about the return, because the view is moved
        // after it has appeared.
        for (int i = 0; i < 300 && !hud.IsResurrectInfoShow(); i++)
            host.Frame();
        host.Run(0.5);
        // The starting point is that of the ghost, against which the way of the camera is
        // measured.
        float from = root.ghost.Transform.Position.X;
        var knob = Middle(hud.joystick.bg);
        if (byKey)
            host.KeyDown(Key.D);
        else
            host.Press(1, knob.X, knob.Y);
        for (int i = 1; i < 60; i++)
        {
            // The finger goes 5 pixels further in each frame, up to 295, whereas a key needs no
            // more than being held.
            if (!byKey)
                host.Move(1, knob.X + i * 5, knob.Y);
            host.Frame();
        }
        Assert.True(Me.IsDead);
        // The camera must have gone at least 80 to the right, though not endlessly far, while the
        // hero is still dead.
        Assert.InRange(root.MainCamera.Transform.Position.X, from + 80, from + 1000);
    }

    [Fact]
    public void Keys_do_what_fingers_do()
    {
        var from = Me.LogicPos;
        host.KeyDown(Key.W);
        host.Run(0.5);
        Assert.True(Me.LogicPos.y > from.y + 20);
        // The skill is pressed while W is still down, so walking and casting have to work side by
        // side.
        host.Key(Key.Q);
        host.Run(0.4);
        Assert.True(Me.IsSkillInCD(Me.skills[0]));
        host.KeyUp(Key.W);
        host.Run(0.3);
        Assert.False(Me.IsWalking());
        host.Key(Key.Space);
        host.Frame();
        // The keys must not have caused a fault in any step of the match either.
        Assert.Null(StepFaults.First);
    }

    [Fact]
    public void Quick_fingers_press_the_next_skill_before_they_let_go_of_the_first()
    {
        // The two presses overlap: Q is down from 0 to 0.08 and E from 0.05 to 0.13. Both skills
        // have to go out, and the last wait leaves time for one after the other.
        host.KeyDown(Key.Q);
        host.Run(0.05);
        host.KeyDown(Key.E);
        host.Run(0.03);
        host.KeyUp(Key.Q);
        host.Run(0.05);
        host.KeyUp(Key.E);
        host.Run(1.5);
        Assert.True(Me.IsSkillInCD(Me.skills[0]) && Me.IsSkillInCD(Me.skills[1]));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void Wherever_the_settings_put_the_stick_it_is_seen_and_walks(float place, float height)
    {
        // Kept here and put back in the finally block, so the offsets are restored even when a
        // check fails.
        var before = (root.RouletteOffset, root.UpAndDownRouletteOffset);
        try
        {
            Settings.Set(Setting.StickPlace, place);
            Settings.Set(Setting.StickHeight, height);
            host.Frame();
            var middle = Middle(hud.joystick.bg);
            // The smaller of the distances to the left and the lower edge must be at least half
            // the width of the stick, less one pixel. The place is printed on failure.
            Assert.True(MathF.Min(middle.X, middle.Y) >= hud.joystick.bg.SizeDelta.X * 0.5f - 1, middle.ToString());
            var from = Me.LogicPos;
            host.KeyDown(Key.W);
            host.Run(0.5);
            Assert.True(Me.LogicPos.y > from.y + 20);
        }
        finally
        {
            (root.RouletteOffset, root.UpAndDownRouletteOffset) = before;
        }
    }

    [Fact]
    public void The_skill_buttons_move_inwards_as_the_settings_say()
    {
        float before = root.SkillRouletteOffset;
        try
        {
            float right = Middle(hud.attackButton.Object.Rect).X;
            // Farther to the right is no screen.
            root.SkillRouletteOffset = 50;
            // An offset of 50 would push the button to the right; it must stay where it was,
            // within half a pixel.
            Assert.Equal(right, Middle(hud.attackButton.Object.Rect).X, 0.5f);
            Settings.Set(Setting.SkillPlace, 0);
            // The lowest setting moves the button 100 to 250 to the left of its first place.
            Assert.InRange(Middle(hud.attackButton.Object.Rect).X, right - 250, right - 100);
        }
        finally
        {
            root.SkillRouletteOffset = before;
        }
    }

    [Theory]
    [InlineData(30)]
    [InlineData(240)]
    public void Keys_walk_at_any_frame_rate(int fps)
    {
        var from = Me.LogicPos;
        host.KeyDown(Key.W);
        // The second argument is the length of a frame: half a second is 15 frames at 30 and 120
        // frames at 240, and the hero must get on in both.
        host.Run(0.5, 1f / fps);
        Assert.True(Me.LogicPos.y > from.y + 20);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(200)]
    public void A_held_key_aims_with_the_mouse_and_acts_when_let_go(float pixels)
    {
        // A point straight above the hero on the screen, once close to him and once farther away.
        var above = root.MainCamera.WorldToScreen(Me.Transform.Position) + new Vec3(0, pixels);
        host.Move(0, above.X, above.Y - 1);
        host.KeyDown(Key.Q);
        host.Run(0.5);
        Assert.False(Me.IsSkillInCD(Me.skills[0]));
        // Moves the mouse by a single pixel while the key is held. The aim must point straight up,
        // whatever the distance to the hero.
        host.Move(0, above.X, above.Y);
        host.Run(0.7);
        Assert.InRange(hud.skillSlot.curSkillDir.Y, 0.99f, 1.01f);
        // After 1.2 seconds of holding, the skill is still waiting; it goes out when the key is
        // let go.
        Assert.False(Me.IsSkillInCD(Me.skills[0]));
        host.KeyUp(Key.Q);
        host.Run(0.3);
        Assert.True(Me.IsSkillInCD(Me.skills[0]));
    }

    [Theory]
    [InlineData(Key.Q)]
    [InlineData(Key.R)]
    public void Who_strikes_while_he_aims_a_skill_still_sees_where_it_goes(Key key)
    {
        var above = root.MainCamera.WorldToScreen(Me.Transform.Position) + new Vec3(0, 100);
        host.KeyDown(key);
        host.Run(0.3);
        host.Move(0, above.X, above.Y);
        host.Run(0.1);
        var mark = hud.skillSlot.curSkillIndicator.Transform;
        // Noted before the strike, to be compared with the same mark after 0.7 seconds of
        // striking.
        var (place, turn) = (mark.LocalPosition, mark.LocalRotation);
        host.KeyDown(Key.Space);
        host.Run(0.7);
        // Compares the object itself, so a mark that was removed and made again would fail even at
        // the same place.
        Assert.Same(mark, hud.skillSlot.curSkillIndicator.Transform);
        Assert.True(place.Near(mark.LocalPosition));
        Assert.Equal(turn, mark.LocalRotation);
    }

    [Fact]
    public void A_strike_at_nobody_in_reach_walks_up_to_the_nearest_enemy()
    {
        var enemy = ActorManager.GetPlayers().First(p => p.camp != Me.camp);
        enemy.LogicPos = Me.LogicPos + new FixVector2(300, 0);
        // The enemy can't walk, so if the two come together it is the hero who went.
        enemy.SetSpeed(0);
        int hp = enemy.hp;
        host.KeyDown(Key.Space);
        host.Run(2);
        // He left his spawn point towards the enemy, and the loss of life below shows that he also
        // got within reach.
        Assert.True((float)Me.LogicPos.x > Me.spawnPoint.X + 10);
        Assert.True(enemy.hp < hp);
    }

    [Fact]
    public void Who_holds_the_strike_and_walks_gets_on_while_nobody_is_near()
    {
        var from = Me.LogicPos;
        host.KeyDown(Key.W);
        host.Run(1);
        // The way covered in one second without striking. Measured in the same match, it spares
        // the test a fixed number for the hero's speed.
        float free = (float)(Me.LogicPos - from).magnitude;
        from = Me.LogicPos;
        host.KeyDown(Key.Space);
        host.Run(1);
        // Holding the strike may cost some of the way, but at least 60 percent of it must be left.
        Assert.InRange((float)(Me.LogicPos - from).magnitude, free * 0.6f, free * 1.2f);
    }

    [Fact]
    public void Buttons_step_back_for_keys_and_return_for_a_finger()
    {
        var buttons = hud.SKILL_Slot;
        host.KeyDown(Key.W);
        host.Run(1);
        // After a second of walking by key the buttons have shrunk below 0.8; the press of a
        // finger must bring them back to full size.
        Assert.True(buttons.LocalScale.X < 0.8f);
        host.KeyUp(Key.W);
        var strike = Middle(hud.attackButton.Object.Rect);
        host.Press(0, strike.X, strike.Y);
        host.Run(1);
        Assert.Equal(1, buttons.LocalScale.X, 0.02f);
    }

    [Fact]
    public void V_takes_a_held_skill_back()
    {
        host.KeyDown(Key.Q);
        host.Run(0.5);
        // V comes while Q is still down, so the release of Q that follows must find nothing left
        // to send.
        host.Key(Key.V);
        host.Run(0.2);
        host.KeyUp(Key.Q);
        host.Run(0.3);
        Assert.False(Me.IsSkillInCD(Me.skills[0]));
        Assert.False(hud.fixedSkillButtons[0].Pressed);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_turns_to_another_window_takes_his_aim_back(bool hasKey)
    {
        // The place is needed in both cases, because the release below is sent whether a key or a
        // finger was used.
        var button = Middle(hud.fixedSkillButtons[0].Object.Rect);
        if (hasKey)
            host.KeyDown(Key.Q);
        else
            host.Press(0, button.X, button.Y);
        host.Run(0.5);
        Assert.True(hud.fixedSkillButtons[0].Pressed);
        // The system lets go of everything for a window that isn't used any more.
        host.KeyUp(Key.Q);
        host.Release(0, button.X, button.Y);
        // Comes after the releases, with no frame in between. The skill must therefore still be
        // withdrawn although its button has already been let go.
        App.TellFocus(false);
        host.Run(0.3);
        Assert.False(Me.IsSkillInCD(Me.skills[0]));
        Assert.False(hud.fixedSkillButtons[0].Pressed);
    }

    [Fact]
    public void A_key_and_a_finger_on_one_button_leave_no_description_behind()
    {
        var button = Middle(hud.fixedSkillButtons[0].Object.Rect);
        host.Press(2, button.X, button.Y);
        host.Run(1);
        // Makes sure that the description is open; otherwise finding it hidden at the end would
        // prove nothing.
        Assert.True(hud.fixedSkillButtons[0].tipsShowing);
        // The key presses and lets go of the same button that the finger still holds. The finger's
        // own release comes second, and the description must be closed after both.
        host.Key(Key.Q);
        host.Release(2, button.X, button.Y);
        host.Run(0.2);
        Assert.Equal("Hidden", Machine.Find(UIManager.Ins.Object, UIManager.SkillInfoMachine).ActiveState);
    }

    [Fact]
    public void A_hidden_display_lets_go_of_what_is_held()
    {
        var knob = Middle(hud.joystick.bg);
        host.Press(1, knob.X, knob.Y);
        Drag(1, knob, knob + new Vec2(0, 90));
        Assert.True(hud.joystick.IsHeld);
        var button = hud.fixedSkillButtons[0];
        var middle = Middle(button.Object.Rect);
        host.Press(2, middle.X, middle.Y);
        host.Frame();
        // No frame runs between this call and the checks, so hiding the display has to let go of
        // the stick and the button within the call itself.
        hud.Show(false);
        Assert.False(hud.joystick.IsHeld);
        Assert.False(button.Pressed);
    }
}
