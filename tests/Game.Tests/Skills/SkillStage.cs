using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.Skills;

/// <summary>
/// A battle with skills written in the test, in the form of the content files:
/// <code>
/// using var stage = new SkillStage(("Spark", "components: [ { SkillBullet: { speed: 100, flyDuration: 1 } }, { CircleCollider: { radius: 5 } } ]"));
/// var me = stage.Hero(Camp.Blue, 300, 300);
/// var spark = stage.Spawn("Spark", me);
/// stage.Step(15);
/// </code>
/// </summary>
internal sealed class SkillStage : IDisposable
{
    public SkillStage(params (string Name, string Text)[] skills)
    {
        // A hero that has no art says so each time.
        (Log.Output, Log.Kept) = (null, true);
        Battle = new TestBattle();
        ObjectPool.Init();
        ObjectPool.mainPool = new SceneObject("Main").Add<SpawnPool>();
        foreach (var (name, text) in skills)
            Add(name, text);
    }

    public TestBattle Battle { get; }

    public void Add(string name, string text) =>
        ObjectPool.mainPool.CreatePrefabPool(new PrefabPool(Template.Build(ContentNode.ParseYaml(text, name), name)));

    /// <summary>Heroes stand still, hit for nothing and have 1000 hit points.</summary>
    public Player Hero(Camp camp, float x, float y, string resId = "Hero_Torvin")
    {
        var hero = Battle.AddHero(resId, camp, x, y);
        hero.maxHP = hero.curMaxHP = 1000;
        hero.CurHP = 1000;
        hero.pyDef = 0;
        return hero;
    }

    public SkillBase Spawn(string name, AnimActorBase holder, float x = -1, float y = -1, float dirX = 0, float dirY = 0)
    {
        FixVector2 pos = x < 0 ? holder.LogicPos : new FixVector2(x, y);
        return SkillManager.SpawnSkill(name, holder.camp, pos, new FixVector2(dirX, dirY), holder);
    }

    public void Step(int count = 1) => Battle.Step(count);

    public void Dispose()
    {
        Battle.Dispose();
        Log.Take();
        (Log.Output, Log.Kept) = (Console.Error, false);
    }
}
