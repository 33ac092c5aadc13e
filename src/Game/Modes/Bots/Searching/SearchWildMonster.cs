namespace ZyQ.Bots;

public sealed class SearchWildMonster : BotCondition<AnimActorBase>
{
    /// <summary>As they stand below its bar of hit points. No monster has a name yet.</summary>
    [Authored] public Shared<string>[] wildMosterNames = [];
    [Authored] public Shared<float> radius = 0f;
    [Authored] public Shared<SceneObject> wildMonster = new();

    protected override bool Holds()
    {
        wildMonster.Value = null;
        var monsters = ActorManager.GetWildMonsters();
        for (int i = 0; i < monsters.Count; i++)
        {
            if (!actor.ActorAliveAndInRange(monsters[i], (Fix64)radius.Value) || !IsNamed(monsters[i].roleName))
                continue;
            wildMonster.SetActor(monsters[i]);
            return true;
        }
        return false;
    }

    private bool IsNamed(string name)
    {
        foreach (var wanted in wildMosterNames)
        {
            if (wanted.Value == name)
                return true;
        }
        return false;
    }
}
