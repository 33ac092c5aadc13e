namespace Engine.Actions;

/// <summary>Plays a clip of a character, in place of the one that runs.</summary>
public sealed class PlaySMAnimation : MachineAction
{
    public Target actingObject = new();
    public Param<string> animation = "";

    public override void Enter()
    {
        if (actingObject.Value.Alive()?.Get<SkeletonAnimation>() is { } body)
            body.Play(animation.Value);
        Finish();
    }
}

/// <summary>Draws a character's present materials in another way.</summary>
public sealed class ChangeSMShader : MachineAction
{
    public Target actingObject = new();
    public Param<Shader> shader = Shader.Normal;

    public override void Enter()
    {
        if (actingObject.Value.Alive() is not { } target)
            return;
        if (target.GetInChildren<SkeletonAnimation>(inactive: true) is { } body)
        {
            for (int i = 0; i < body.BaseMaterials.Count; i++)
            {
                var copy = body.Materials[i].Copy();
                copy.Shader = shader.Value;
                body.Replace(body.BaseMaterials[i], copy);
            }
        }
        Finish();
    }
}

/// <summary>Draws the particles that shine, and those that cover, in another way.</summary>
public sealed class ChangeParticleShader : MachineAction
{
    public Target actingObject = new();
    public Param<Shader> additiveShader = Shader.Additive;
    public Param<Shader> alphaShader = Shader.Alpha;

    public override void Enter()
    {
        if (actingObject.Value.Alive() is not { } target)
            return;
        var systems = new List<ParticleSystem>();
        target.GetAllInChildren(systems, inactive: true);
        foreach (var system in systems)
            (system.ShinesAs, system.CoversAs) = (additiveShader.Value, alphaShader.Value);
        Finish();
    }
}

/// <summary>Waits until the last particle of the target and of all below it is gone.</summary>
public sealed class IsParticlePlayFinished : RepeatedAction
{
    public Target actingObject = new();
    public MachineEvent? finishedEvent;

    private ParticleSystem? particles;

    public override void Enter()
    {
        particles = actingObject.Value.Alive()?.Get<ParticleSystem>();
        if (particles is null)
        {
            LogError(actingObject.Value.Alive() is { } target ? $"there are no particles on '{target.Name}'" : "the target is missing");
            Finish();
            return;
        }
        base.Enter();
    }

    protected override void Do()
    {
        if (particles.Alive() is { } playing && playing.IsAlive())
            return;
        Send(finishedEvent);
        Finish();
    }
}
