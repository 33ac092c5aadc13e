using Game.Tests.Skills;
using ZyQ;

namespace Game.Tests.Buffs;

/// <summary>Two heroes, and a skill of the first one that lasts and touches nobody: buffs can come from it.</summary>
internal sealed class BuffStage : IDisposable
{
    public const string Field = "components: [ { SkillAOE: { atkPower: 100, duration: 900 } } ]";

    private readonly SkillStage stage;

    public BuffStage(params (string Name, string Text)[] skills)
    {
        stage = new SkillStage([("Field", Field), .. skills]);
        Me = stage.Hero(Camp.Blue, 300, 300);
        Foe = stage.Hero(Camp.Red, 400, 300);
        Carrier = stage.Spawn("Field", Me);
    }

    public Player Me { get; }
    public Player Foe { get; }
    public SkillBase Carrier { get; }

    /// <summary>Holds for 900 seconds unless the buff says otherwise.</summary>
    public T Put<T>(T buff, AnimActorBase host = null) where T : BuffBaseEntity
    {
        if (buff.cancelType == BuffCancelType.BCT_SkillFinished && buff.duration == 0)
            (buff.cancelType, buff.duration) = (BuffCancelType.BCT_Duration, 900);
        return (T)(host ?? Foe).ApplyBuff(buff, Carrier);
    }

    public Player Hero(Camp camp, float x, float y) => stage.Hero(camp, x, y);
    public SkillBase Spawn(string name, AnimActorBase holder) => stage.Spawn(name, holder);
    public void Step(int count = 1) => stage.Step(count);

    /// <summary>A hit that no chance changes.</summary>
    public void Hit(Player target, int damage, AttackType kind = AttackType.Skill) =>
        target.DecreaseHP(target == Foe ? Me : Foe, damage, kind);

    public void Dispose() => stage.Dispose();
}
