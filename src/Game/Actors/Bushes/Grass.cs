namespace ZyQ;

/// <summary>A bush: hides whom no enemy touches it with, breaks when hit, grows back.</summary>
public partial class Grass : AnimActorBase
{
    /// <summary>A bit for each camp with a living unit that touches the bush in this step.</summary>
    public int hideCampBitFlag;

    /// <summary>World units; set with the index.</summary>
    [Authored] public Box2 rcRange;

    /// <summary>It lies in the local player's view in this step.</summary>
    public bool inMainPlayerView;
    public bool isBehit;

    private AutoTickFinished regrow;

    public Grass() => actorType = ActorType.Grass;

    public override void WriteLogicLog()
    {
        GameLogicProcess.WriteLogicLog("Grass->hideCampBitFlag:" + hideCampBitFlag);
        base.WriteLogicLog();
    }

    public override void InitImpl()
    {
        serverID = GameManager.Ins.GetGlobalServerId();
        animator = Get<Animator>();
        regrow = Regrow;
        showHurtText = false;
        base.InitImpl();
        RemoveColliderRigidbodyComponent();
    }

    public override void SpawnImpl()
    {
        base.SpawnImpl();
        camp = Camp.Yellow;
        inMainPlayerView = false;
        isBehit = false;
        ShowWhole();
    }

    public override void DeathImpl()
    {
        ActiveLogicObject(false);
        AutoTick.DelayExecute(DataManager.Constant.Fr_ThickRebirth, regrow);
        base.DeathImpl();
    }

    public override void BehitImpl(SkillBase skill)
    {
        base.BehitImpl(skill);
        if (IsDead)
            ShowBroken();
        isBehit = true;
    }

    /// <summary>After all actors had their step.</summary>
    public void LateTick()
    {
        if (isBehit)
        {
            isBehit = false;
            if (!inMainPlayerView)
                return;
            ShowHit();
        }
        if (!isTranslucent)
            FadeTo(Color.White);
    }

    public void InitRectRange()
    {
        var box = Get<BoxCollider>();
        rcRange = Box2.Around(Transform.Position.XY + box.Offset, box.Size);
    }

    private void Regrow()
    {
        if (IsDestroyed)
            return;
        SetActive(true);
        OnSpawn(LogicPos);
        inMainPlayerView = GameManager.Ins.InMainPlayerView(LogicPos.ToVector2);
        ShowGrowing();
    }
}
