using ZyQBase;

namespace ZyQ;

/// <summary>The rules of one round: a battle, a practice match or a stay in the lobby town.</summary>
public partial class GameMode
{
    public string mapRes;
    public string mapDataRes;
    public string smallMapRes;
    public int mapId;
    public MapConfig mapConfig;

    /// <summary>The cards that killed heroes can drop on this map, by <c>SkillResources</c>.</summary>
    public Dictionary<string, SkillCard> skillCardDropConfigs = new();

    public List<SpawnSkillData> spawnSkillDatas = new();

    public GameMode() { /*shape*/ }

    /// <param name="reBattleInfo">Null for a fresh start.</param>
    public void Init(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) { /*shape*/ }

    /// <summary>Starts loading the map, its grids and the mode's pools, once per loading.</summary>
    public void Preload() { /*shape*/ }

    public void InitActors() { /*shape*/ }

    /// <summary>The mode's share of a logic step, last of all.</summary>
    public void Tick() { /*shape*/ }

    protected virtual void PreloadPools() { /*shape*/ }

    /// <summary>Creates the mode's loading object.</summary>
    protected virtual void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) { /*shape*/ }

    protected virtual void InitActorsImpl() { /*shape*/ }

    public virtual void BeginRound() { /*shape*/ }

    /// <summary>The mode's work in every drawn frame.</summary>
    protected virtual void UpdateImpl() { /*shape*/ }

    /// <summary>Restores what the mode changed.</summary>
    public virtual void End() { /*shape*/ }

    public virtual void PhysicsStep() { /*shape*/ }

    /// <summary>The mode's work at the end of every logic step.</summary>
    protected virtual void TickBattleUI() { /*shape*/ }

    /// <summary>A place of the map where a skill comes back some time after it ended.</summary>
    public sealed class SpawnSkillData
    {
        public SkillBase skill;
        public string[] skillPools;

        /// <summary>Logic seconds since the last spawn; the count begins at 1.</summary>
        public Fix64 curTime = (Fix64)1;

        public SpawnSkill config;

        public bool IsSkillInvalid => default /*shape*/;
    }
}
