using Engine;
using ZyQ;
using ZyQBase;

namespace Desktop.Scenes;

/// <summary>One hero after the other casts all that it can at a few others who stand still. Three seconds for each skill.</summary>
public sealed class Skills : TestScene
{
    public override void Build()
    {
        var root = GameScene.Build();
        root.Object.Add<ShowsSkills>();
    }
}

public sealed class ShowsSkills : Component
{
    public const float Seconds = 3;

    private const int FirstShownUser = 50;
    private static readonly Vec2 Stage = new(500, 750);
    private static readonly Vec2[] Dummies = [new(75, 0), new(130, 55), new(130, -55), new(180, 0)];

    private readonly List<(Player Hero, string Skill)> program = [];
    private readonly List<Player> dummies = [];
    private int next;
    private double nextTime;

    protected override void OnStart()
    {
        var hero = DataManager.GameData.GetHeroInfoByResId("Hero_Torvin");
        LocalBattle.Start(GameModeType.MOBA, hero.Id, AIDifficultyLevel.Novice, 1);
    }

    protected override void OnUpdate()
    {
        if (!LocalBattle.IsRunning || GameManager.Ins.mainPlayer.Alive() is null)
            return;
        if (program.Count == 0)
            SetStage();
        if (Clock.GameTime < nextTime)
            return;
        nextTime = Clock.GameTime + Seconds;
        Show(program[next++ % program.Count]);
    }

    /// <summary>Everybody of the match goes home and stays there.</summary>
    private void SetStage()
    {
        foreach (var player in ActorManager.GetPlayers())
        {
            player.enableAI = false;
            player.Pos = new FixVector2(150, 750);
        }
        foreach (var offset in Dummies)
            dummies.Add(Add("Hero_Torvin", Camp.Red, Stage + offset));
        foreach (string name in new[] { "Torvin", "Wrenna", "Cindra", "Maelis", "Vesk", "Oduro" })
        {
            string resId = "Hero_" + name;
            if (ObjectPool.GetPool(resId).Alive() is null)
                ObjectPool.LoadSpawnPoolByPath("Prefab/Player/", resId);
            var hero = Add(resId, Camp.Blue, new Vec2(150, 600));
            foreach (string skill in DataManager.GameData.GetHeroInfoByResId(resId).ValidSkillNames)
            {
                if (SkillManager.GetSkillPrefab(skill).Alive() is not null)
                    program.Add((hero, skill));
            }
        }
    }

    private static Player Add(string resId, Camp camp, Vec2 at)
    {
        int user = FirstShownUser + ActorManager.GetPlayers().Count;
        ActorManager.playerMap[user] = Assets.Instantiate(Assets.Load<Template>("Prefab/Player/" + resId)!).Get<Player>();
        var player = ActorManager.SpawnPlayer(user, resId, camp, 1, 0, 1, 0, at, 0, 0, false, 0, AchievementLevel.AL_NONE, 0, resId, false);
        player.serverID = GameManager.Ins.GetGlobalServerId();
        player.maxHP = player.curMaxHP = 5000;
        return player;
    }

    private FixVector2 PlaceFor(string skill) =>
        SkillManager.GetSkillPrefab(skill).castType == SkillBase.CastType.SelectPosition ? dummies[1].LogicPos : FixVector2.zero;

    private void Show((Player Hero, string Skill) turn)
    {
        var (hero, skill) = turn;
        if (GameManager.Ins.mainPlayer is { } last && last != hero)
            last.Pos = new FixVector2(150, 600);
        GameManager.Ins.mainPlayer = hero;
        hero.Pos = (FixVector2)Stage;
        hero.CurHP = hero.curMaxHP;
        (hero.CurMP, hero.CurXP) = (hero.curMaxMP, hero.maxXP);
        hero.ClearAllSkillCD();
        hero.TransitionIdle();
        for (int i = 0; i < dummies.Count; i++)
        {
            dummies[i].Pos = (FixVector2)(Stage + Dummies[i]);
            dummies[i].CurHP = dummies[i].curMaxHP;
        }
        var forward = new FixVector2(1, 0);
        Log.Info($"{hero.resId}: {skill}");
        if (Array.IndexOf(hero.commonAttackSkills, skill) >= 0)
            hero.Attack(Array.IndexOf(hero.commonAttackSkills, skill), FixVector2.zero, forward);
        else
            hero.UseSkill(skill, PlaceFor(skill), forward, null);
    }
}
