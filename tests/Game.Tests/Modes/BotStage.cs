using ZyQ;
using static System.FormattableString;

namespace Game.Tests.Modes;

/// <summary>
/// Asks single tasks of a hero in the arena. He stands on open ground, a friend below him, one enemy 100 to his right,
/// another 250; all others are far away. Monsters are about, and nobody moves by himself.
/// </summary>
public sealed class BotStage : IDisposable
{
    public static readonly FixVector2 Here = new(600, 750);

    private const string Variables = """
          var who : sceneObject
          var near : sceneObject
          var far : sceneObject
          var n : int = 7
          var x : float = 7
          var place : vec2
          var word : text
          var thing : skill
        """;

    private readonly TestMatch match = new TestMatch(GameModeType.MOBA, seed: 4).Load();

    public BotStage()
    {
        // His wolves are there whoever fights.
        if (ObjectPool.GetPool("Hero_Oduro").Alive() is null)
            ObjectPool.LoadSpawnPoolByPath("Prefab/Player/", "Hero_Oduro");
        match.Play(24);
        Assert.NotEqual(Near.resId, Far.resId);
        Arrange();
    }

    public MobaGameMode Arena => (MobaGameMode)match.Root.gameMode;
    public Player Me => match.Root.mainPlayer;
    public Player Friend => Arena.bluePlayers.First(player => player != Me);
    public Player Near => Arena.redPlayers[0];
    public Player Far => Arena.redPlayers[1];

    public AnimActorBase OwnBase => match.Root.GetTower(Camp.Blue, true);

    public void Dispose() => match.Dispose();
    public void Play(double seconds) => match.Play(seconds);

    /// <summary>A pickup on the ground, so far from the hero.</summary>
    public void Lay(string skill, int right, int up) =>
        SkillManager.SpawnSkill(skill, Camp.Yellow, Here + new FixVector2(right, up), FixVector2.zero, ActorManager.mapActor, delayTime: 0);

    /// <summary>Puts everybody back, healthy and with empty hands.</summary>
    public void Arrange()
    {
        foreach (var hero in ActorManager.GetPlayers())
        {
            if (hero.IsDead)
                hero.Respawn(hero.spawnPoint);
            hero.Idle();
            hero.CurHP = hero.curMaxHP;
            hero.CurMP = hero.curMaxMP;
            hero.Force = hero.GrowPropertyCount = 0;
            hero.AILastTime = hero.AILastRetreatTime = Fix64.Zero;
            hero.AICDTimeRange = hero.AIHPLessRetreatCDTimeRange = default;
            hero.CanSearchEnemy = hero.CanBeSearched = true;
            hero.ClearAllSkillCard();
            hero.Pos = (FixVector2)hero.spawnPoint;
        }
        Me.Pos = Here;
        Friend.Pos = Here + new FixVector2(0, -60);
        Near.Pos = Here + new FixVector2(100, 0);
        Far.Pos = Here + new FixVector2(250, 0);
        foreach (var pickup in Arena.skillCardItems.Concat(Arena.battleItems).ToArray())
            SkillManager.DestorySkill(pickup);
        foreach (var npc in ActorManager.GetNPCs().ToArray())
            ActorManager.DestroyNPC(npc);
    }

    /// <summary>What one tick of the task answers, "yes", "no" or "wait", and the variables behind it that the task names.</summary>
    public string Ask(string task, Player hero = null)
    {
        var runner = Begin(task, hero ?? Me);
        string answer = Tick(runner);
        foreach (string word in task.Split(' ', ';'))
        {
            if (word.Split("=$") is [_, var name and not ("near" or "far")])
                answer += $" {name}={Tell(runner, name)}";
        }
        runner.Destroy();
        return answer;
    }

    /// <summary>Ticks the task along with the battle until it ends or the time is up.</summary>
    public string Watch(string task, double seconds)
    {
        var runner = Begin(task, Me);
        string answer = Tick(runner);
        for (int i = 0; i < seconds * 15 && answer == "wait"; i++)
        {
            match.Play(1 / 15.0);
            answer = Tick(runner);
        }
        runner.Destroy();
        return answer;
    }

    /// <summary>Asks in every step until the answer is yes.</summary>
    /// <returns>The seconds that it took.</returns>
    public double WaitFor(string task, double longest)
    {
        var runner = Begin(task, Me);
        runner.RestartWhenComplete = true;
        int steps = 0;
        for (runner.TickOnce(); runner.Variable<int>("yes").Value == 0 && steps < longest * 15; steps++)
        {
            match.Play(1 / 15.0);
            runner.TickOnce();
        }
        runner.Destroy();
        return steps / 15.0;
    }

    private static string Tick(TreeRunner runner)
    {
        runner.TickOnce();
        return !runner.HasEnded ? "wait" : runner.Variable<int>("yes").Value == 1 ? "yes" : "no";
    }

    private TreeRunner Begin(string task, Player hero)
    {
        task = task.Replace("; ", "\n      ").Replace("{near}", Near.resId).Replace("{far}", Far.resId);
        var runner = hero.Object.Add<TreeRunner>(enabled: false);
        runner.RestartWhenComplete = false;
        runner.Tree = TreeDef.Build(TreeText.Parse($"""
            tree Bot
              var yes : int
            {Variables}
              Selector
                Sequence
                  {task}
                  RandomInt min=1 max=2 storeResult=$yes
                Succeed
            """, "Bot"));
        runner.Variable<SceneObject>("near").Value = Near.Object;
        runner.Variable<SceneObject>("far").Value = Far.Object;
        runner.Enabled = true;
        return runner;
    }

    /// <summary>Places are told as seen from the hero's own.</summary>
    private string Tell(TreeRunner runner, string name)
    {
        if (runner.Variable<Vec2>(name) is { } place)
            return place.Value is { X: 0, Y: 0 } ? "none" : Invariant($"{place.Value.X - Here.ToVector2.X:0},{place.Value.Y - Here.ToVector2.Y:0}");
        if (runner.Variable<SceneObject>(name) is not { } found)
            return runner.Variable<int>(name)?.Value.ToString() ?? runner.Variable<string>(name)?.Value ?? runner.Variable<SkillBase>(name)?.Value.Alive()?.skillResId
                ?? (runner.Variable<float>(name) is { } number ? Invariant($"{number.Value:0.##}") : "none");
        var actor = found.Value.Alive()?.Get<AnimActorBase>();
        return actor.Alive() is null ? "none" : actor == Me ? "me" : actor == Friend ? "friend" : actor == Near ? "near" : actor == Far ? "far" : actor.resId;
    }
}
