using ZyQBase;

namespace ZyQ;

/// <summary>Steers the main player with the keyboard: letters or arrows walk, J strikes, U, I, O and P cast.</summary>
[UpdateOrder(-200)] // before the root, whose pump sends what was asked for in the same frame
public sealed class KeySteering : Component
{
    private static readonly (Key Key, Key Arrow, Vec2 Way)[] ways =
    {
        (Key.W, Key.Up, new Vec2(0, 1)),
        (Key.S, Key.Down, new Vec2(0, -1)),
        (Key.A, Key.Left, new Vec2(-1, 0)),
        (Key.D, Key.Right, new Vec2(1, 0)),
    };

    private static readonly Key[] skillKeys = { Key.U, Key.I, Key.O, Key.P };

    private Vec2 walking;
    private Vec2 facing = new(1, 0);

    protected override void OnUpdate()
    {
        if (!LocalBattle.IsRunning || GameManager.Ins.mainPlayer.Alive() is not { } me)
            return;
        Walk(me);
        if (Keys.WentDown(Key.J))
            GameLogicProcess.Attack(Vec2.Zero, facing);
        for (int i = 0; i < skillKeys.Length && i < me.skills.Length; i++)
        {
            if (Keys.WentDown(skillKeys[i]) && DataManager.GameData.GetSkillInfoByResId(me.skills[i] ?? "") is { } skill)
                GameLogicProcess.UseSkill(skill.Id, (me.LogicPos + (FixVector2)(facing * 150)).ToVector2, facing);
        }
    }

    /// <summary>A hero goes on until told otherwise, so a held direction is asked for again only while he stands, as behind a stun.</summary>
    private void Walk(Player me)
    {
        var way = Vec2.Zero;
        foreach (var (key, arrow, step) in ways)
        {
            if (Keys.IsHeld(key) || Keys.IsHeld(arrow))
                way += step;
        }
        way = way.Normalised;
        if (way.SameBits(walking) && (me.IsMoving() || way.SameBits(Vec2.Zero)))
            return;
        walking = way;
        if (way.SameBits(Vec2.Zero))
        {
            GameLogicProcess.AutoMoveStop();
            return;
        }
        facing = way;
        GameLogicProcess.AutoMoveStart(way);
    }
}
