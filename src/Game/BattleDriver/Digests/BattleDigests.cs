using System.IO;

namespace ZyQ;

/// <summary>What one object of the battle looked like behind a step.</summary>
public struct ObjectDigest
{
    public string name;
    public int id;
    public ulong value;
}

/// <summary>What one logic step left behind.</summary>
public struct StepDigest
{
    public int frameCount;
    public int randomCount;
    public ulong value;

    /// <summary>Only the first <see cref="objectCount"/> entries count: the array is used again by later steps.</summary>
    public ObjectDigest[] objects;
    public int objectCount;
}

/// <summary>The digests of the last steps, by which two runs of one battle are compared.</summary>
public static class BattleDigests
{
    public const int Kept = 1000;

    /// <summary>Room for them is made before the battle, so that its steps allocate nothing.</summary>
    private const int UsualObjects = 256;

    private static readonly StepDigest[] steps = new StepDigest[Kept];

    /// <summary>Takes every step as it comes; for traces of whole battles.</summary>
    public static DigestTrace Trace { get; set; }

    public static int Count { get; private set; }

    /// <summary>The last step taken; 0 before the first.</summary>
    public static int LastFrame { get; private set; }

    public static void Clear()
    {
        Count = 0;
        LastFrame = 0;
        for (int i = 0; i < steps.Length; i++)
        {
            steps[i].frameCount = 0;
            steps[i].objects ??= new ObjectDigest[UsualObjects];
        }
    }

    /// <summary>Takes the digest of the whole battle behind the step that has just run.</summary>
    public static void TakeStep(int frameCount)
    {
        ref var step = ref steps[frameCount % Kept];
        step.frameCount = frameCount;
        step.randomCount = GameLogicProcess.randomCount;
        step.objectCount = 0;
        Take(ref step, ActorManager.GetPlayers());
        Take(ref step, ActorManager.GetNPCs());
        Take(ref step, ActorManager.GetWildMonsters());
        Take(ref step, ActorManager.GetTowers());
        Take(ref step, ActorManager.GetTreasureActors());
        Take(ref step, SkillManager.skills);
        if (BrokenObstacleManager.Ins.Alive() is { } obstacles)
            Take(ref step, obstacles.allBrokenObstacles);
        if (GrassManager.Ins.Alive() is { } bushes)
            Take(ref step, bushes.allGrasses);
        if (GameManager.Ins.Alive()?.gameMode is { } mode)
        {
            var digest = new Digest();
            mode.AddTo(ref digest);
            MakeRoom(ref step, 1);
            step.objects[step.objectCount++] = new ObjectDigest { name = "the rules", value = digest.Value };
        }

        var whole = new Digest();
        whole.Add(step.randomCount);
        for (int i = 0; i < step.objectCount; i++)
            whole.Add((long)step.objects[i].value);
        step.value = whole.Value;
        LastFrame = frameCount;
        Count = Math.Min(Count + 1, Kept);
        Trace?.Write(in step);
    }

    public static bool TryGet(int frameCount, out StepDigest step)
    {
        step = steps[Math.Max(frameCount, 0) % Kept];
        return frameCount > 0 && step.frameCount == frameCount;
    }

    /// <summary>Writes the steps that are still known, for a comparison with another client's.</summary>
    public static void Save(Stream stream)
    {
        using var trace = new DigestTrace(stream);
        for (int frame = Math.Max(1, LastFrame - Kept + 1); frame <= LastFrame; frame++)
        {
            if (TryGet(frame, out var step))
                trace.Write(in step);
        }
    }

    private static void Take<T>(ref StepDigest step, List<T> actors) where T : ActorBase
    {
        MakeRoom(ref step, actors.Count);
        for (int i = 0; i < actors.Count; i++)
        {
            var actor = actors[i];
            if (actor.Alive() is null)
                continue;
            var digest = new Digest();
            actor.AddTo(ref digest);
            ref var entry = ref step.objects[step.objectCount++];
            entry.name = actor.Name;
            entry.id = actor is AnimActorBase known ? known.serverID : i;
            entry.value = digest.Value;
        }
    }

    private static void MakeRoom(ref StepDigest step, int more)
    {
        int wanted = step.objectCount + more;
        if (step.objects is null || step.objects.Length < wanted)
            Array.Resize(ref step.objects, Math.Max(UsualObjects, wanted * 2));
    }
}
