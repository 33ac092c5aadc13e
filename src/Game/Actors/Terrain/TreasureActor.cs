namespace ZyQ;

/// <summary>A chest that opens for a hero who stands next to it long enough.</summary>
public partial class TreasureActor : ActorBase
{
    [Authored, TemplateName] public string openEffect, allyPlayEffect;

    /// <summary>Bullet skills that it throws out.</summary>
    [Authored, TemplateName] public List<string> dropHalos = new();

    public float sqrRadius;

    /// <summary>Seconds to open it.</summary>
    public int CD;

    /// <summary>Skills of the cards that it throws out, with the cards' ids.</summary>
    public readonly List<(string SkillId, string CardId)> dropSkillCards = new();

    /// <summary>Seconds that each hero next to it has stood there.</summary>
    protected readonly Dictionary<Player, float> openingPlayers = new();

    protected ParticleSystem effect;

    public void Init()
    {
        effect = Object.GetInChildren<ParticleSystem>(inactive: true);
        effect.Alive()?.Play();
        openingPlayers.Clear();
        InitLogicObject(false, this);
        ActiveLogicObject(true);
    }

    public override void Tick()
    {
        var players = ActorManager.GetPlayers();
        for (int i = 0; i < players.Count; i++)
        {
            var player = players[i];
            if (player.IsDead || (LogicPos - player.LogicPos).sqrMagnitude > sqrRadius)
                Leave(player);
            else if (!Enter(player))
                return;
        }
    }

    /// <summary>False once the chest has opened.</summary>
    public bool Enter(Player player)
    {
        float stood = 0;
        if (openingPlayers.TryGetValue(player, out float before))
        {
            Fix64 now = (Fix64)before + GameTime.deltaTime;
            if (now >= (Fix64)CD)
            {
                Open(player);
                return false;
            }
            stood = (float)now;
        }
        openingPlayers[player] = stood;
        if (player.IsMe())
            ShowProgress(CD == 0 ? 1 : stood / CD);
        return true;
    }

    public void Leave(Player player)
    {
        if (openingPlayers.Remove(player) && player.IsMe())
            ShowProgress(0);
    }

    public void Open(Player player)
    {
        effect.Alive()?.Stop();
        if (GameManager.Ins.mainPlayer.Alive() is { } main && (player == main || openingPlayers.ContainsKey(main)))
            ShowProgress(0);
        DropSkillCards();
        DropHalos();
        openingPlayers.Clear();
        dropSkillCards.Clear();
        Vec2 place = LogicPos.ToVector2;
        ActorManager.DestroyTreasure(this);
        if (!string.IsNullOrEmpty(openEffect))
            ObjectPool.CreateParticleEffect(openEffect, place);
        if (!string.IsNullOrEmpty(allyPlayEffect))
            ObjectPool.CreateParticleEffect(allyPlayEffect, place);
    }

    public void DropSkillCards()
    {
        foreach (var (skillId, cardId) in dropSkillCards)
        {
            if (PickupScatter.Drop(skillId, LogicPos).Alive() is not { } skill)
                continue;
            skill.isSkillCard = true;
            skill.skillCardResID = cardId;
        }
    }

    public void DropHalos()
    {
        foreach (string skillId in dropHalos)
        {
            if (PickupScatter.Drop(skillId, LogicPos).Alive() is { } skill)
                skill.isHaloBuff = true;
        }
    }

    public override void UpdateRender()
    {
    }

    public override void WriteLogicLog()
    {
        GameLogicProcess.WriteLogicLog(
            "TreasureActor->:sqrRadius:" + sqrRadius.ToString(System.Globalization.CultureInfo.InvariantCulture) + ",CD:" + CD
            + ",dropSkillCards:" + nameof(dropSkillCards) + ",dropHalos:" + dropHalos.Count);
        base.WriteLogicLog();
    }

    private static void ShowProgress(float share) => UIBattle.Ins.Alive()?.UpdateSummonNPCProcessUI(share);
}
