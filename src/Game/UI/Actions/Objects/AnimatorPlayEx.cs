namespace ZyQ;

/// <summary>Plays a state of the target's animator and waits for its end.</summary>
public class AnimatorPlayEx : MachineAction
{
    [Authored] public Target actingObject = new();
    [Authored] public Param<string> stateName = "";

    /// <summary>None is the first that has the state.</summary>
    [Authored] public Param<int> layer = new();

    /// <summary>None goes on where it is.</summary>
    [Authored] public Param<float> normalizedTime = new();

    [Authored] public MachineEvent finishEvent;

    protected Animator animator;

    public override void Enter()
    {
        animator = actingObject.Value.Alive()?.Get<Animator>();
        if (animator.Alive() is null)
            Finish();
        else
            animator.Play(stateName.Value, layer.IsNone ? -1 : layer.Value, normalizedTime.IsNone ? float.NegativeInfinity : normalizedTime.Value);
    }

    public override void Update()
    {
        if (animator.Alive() is not null && CommonHelper.IsAnimatorPlaying(animator, layer.Value))
            return;
        Send(finishEvent);
        Finish();
    }
}
