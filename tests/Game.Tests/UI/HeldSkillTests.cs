/*
 * Holds skill buttons in a real match with numbered fingers and checks what becomes of a charged
 * bow shot when it isn't fired or when a second skill is aimed beside it. Press and Release touch
 * the position of a button, match.Play lets time pass between them, and the results are read from
 * the player, the SkillManager and the display. Each test has its own match, which Dispose ends.
 */
using Game.Tests.Modes;
using ZyQ;

namespace Game.Tests.UI;

/// <summary>Skills that do something while their button is held.</summary>
public sealed class HeldSkillTests : IDisposable
{
    private readonly TestMatch match = new TestMatch(GameModeType.MOBA, shows: true, hero: "Hero_Wrenna").Load();

    /// <summary>
    /// Looked up at each use, so it belongs to the match that is running.
    /// </summary>
    private static UIBattle Hud => UIBattle.Ins;

    public void Dispose() => match.Dispose();

    /// <summary>The mana is gone, or another skill went out in the same moment.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_bow_that_does_not_shoot_is_let_down(bool isOutOfMana)
    {
        var me = match.Root.mainPlayer;
        match.Root.immediatelySendCommond = false;
        Press(1, Hud.fixedSkillButtons[1]);
        match.Play(0.6);
        Assert.Contains(SkillManager.skills, static skill => skill is SkillPressCharge);
        Assert.Contains("Bow_Draw", match.Host.PlayedSounds);
        // The speed while the bow is drawn, kept to prove at the end that the hero gets faster
        // again.
        float slow = me.curSpeed;
        if (isOutOfMana)
            me.ChangeMP(-me.CurMP);
        else
            Press(2, Hud.fixedSkillButtons[0]);
        match.Play(0.1);
        Release(1, Hud.fixedSkillButtons[1]);
        // When the mana was taken, finger 2 was not down, and this release has nothing to let go
        // of.
        Release(2, Hud.fixedSkillButtons[0]);
        match.Play(1);
        // The bow must not be in cooldown in either case. The other skill is in cooldown just when
        // it was the one that got in the way.
        Assert.Equal((false, !isOutOfMana), (me.IsSkillInCD(me.skills[1]), me.IsSkillInCD(me.skills[0])));
        Assert.DoesNotContain(SkillManager.skills, static skill => skill is SkillPressCharge);
        Assert.True(me.curSpeed > slow);
    }

    [Fact]
    public void A_drawn_bow_leaves_the_marks_of_another_skill_alone()
    {
        // Measured before the bow is drawn, as the yardstick for the second call.
        var alone = AimVolley();
        Press(1, Hud.fixedSkillButtons[1]);
        match.Play(0.8);
        Assert.True(Hud.fixedSkillButtons[1].isPressCharging);
        Assert.Equal(alone, AimVolley());
    }

    /// <summary>
    /// Aims the first skill, notes the name and size of its mark, and lets go on the cancel button.
    /// The skill is thus not spent and can be aimed a second time.
    /// </summary>
    private (string, Vec3) AimVolley()
    {
        var button = Hud.fixedSkillButtons[0];
        Press(2, button);
        match.Play(0.3);
        Assert.True(button.Pressed);
        var mark = Hud.skillSlot.curSkillIndicator;
        var seen = (mark.Name, mark.Transform.LocalScale);
        var cancel = Hud.skillSlot.skillCancelBtn.Position;
        match.Host.Release(2, cancel.X, cancel.Y);
        match.Play(0.2);
        return seen;
    }

    private void Press(int finger, UltraSkillButton button)
    {
        var middle = button.Transform.Position;
        match.Host.Press(finger, middle.X, middle.Y);
    }

    private void Release(int finger, UltraSkillButton button)
    {
        var middle = button.Transform.Position;
        match.Host.Release(finger, middle.X, middle.Y);
    }
}
