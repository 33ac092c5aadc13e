namespace ZyQ.Bots;

public sealed class SafeAreaRandomPos : TreeAction
{
    [Authored] public Shared<Vec2> safeAreaRandomPos = new();

    public override void Begin() => safeAreaRandomPos.Value = GameManager.Ins.gameMode.RandomSafeAreaPos().ToVector2;

    public override TaskStatus Tick() =>
        safeAreaRandomPos.Value.X == 0 && safeAreaRandomPos.Value.Y == 0 ? TaskStatus.Failure : TaskStatus.Success;
}
