/*
 * While it lives, the pickup stays on the running game mode's list of forces: InitSkillImpl adds
 * it and UnitSkillImpl takes it off. In between, a touch that passes OnCollideActor gives the
 * player one force, in the two modes that OnTriggerEnter2DImpl names.
 */
namespace ZyQ;

/// <summary>A pickup that counts as force for the hero who takes it.</summary>
public class SkillForce : SkillBullet
{
    protected override bool OnCollideActor(AnimActorBase actor) =>
        base.OnCollideActor(actor) && actor is Player player && !player.IsGhost();

    protected override void OnTriggerEnter2DImpl(AnimActorBase actor)
    {
        switch (RunningMode)
        {
            case ForceRiteGameMode rite:
                rite.AddPlayerForce(actor as Player, 1);
                break;
            case AbysmDungeonGameMode abyss when actor is Player player && !player.IsGhost():
                abyss.AddPlayerForce(player, 1);
                break;
            default:
                // Other modes leave before the base call, so a touch there has neither a score nor
                // the base class's reaction.
                return;
        }
        base.OnTriggerEnter2DImpl(actor);
    }

    protected override void InitSkillImpl()
    {
        RunningMode?.AddForce(this);
        base.InitSkillImpl();
    }

    protected override void UnitSkillImpl()
    {
        RunningMode?.RemoveForce(this);
        base.UnitSkillImpl();
    }
}
