namespace ZyQ.Bots;

public sealed class GotoSafeAreaRandomPos : BotWalk<MoveableAnimActor>
{
    /// <summary>Seconds; then it stops where it is, with success.</summary>
    [Authored] public Shared<float> timeOut = 10f;

    public override void Begin() => StartWalk(GameManager.Ins.gameMode.RandomSafeAreaPos(), true);

    public override TaskStatus Tick() => WalkOn(timeOut.Value);
}
