namespace ZyQ;

// How far each kind of actor sees and strikes. Drawn for developers only (--lines).

public partial class AnimActorBase
{
    protected static readonly Color red = new(1, 0, 0), green = new(0, 1, 0), blue = new(0, 0, 1), yellow = new(1, 1, 0), cyan = new(0, 1, 1);

    public virtual void ShowRanges()
    {
        ShowRange(attackRange, red);
        ShowRange(lockedRange, blue);
    }

    protected void ShowRange(float radius, Color color) => CommonHelper.DrawCircle(radius, LogicColliderCenter.ToVector3, color);
}

public partial class PlayerBase
{
    public override void ShowRanges()
    {
        base.ShowRanges();
        CommonHelper.DrawRect(rcGrassRange, green);
        CommonHelper.DrawRect(mapDisplayRange, yellow);
    }
}

public partial class Player
{
    public override void ShowRanges()
    {
        base.ShowRanges();
        ShowRange(attackSearchRange, Color.Black);
    }
}

public partial class NPC
{
    public override void ShowRanges()
    {
        base.ShowRanges();
        ShowRange(searchRange, yellow);
    }
}

public partial class WildMonster
{
    public override void ShowRanges()
    {
        base.ShowRanges();
        ShowRange(maxTraceRange, cyan);
    }
}

public partial class Defender
{
    public override void ShowRanges()
    {
        base.ShowRanges();
        ShowRange(searchRange, cyan);
        ShowRange(maxTraceRange, green);
        ShowRange(alertDistanse, yellow);
        ShowRange(DataManager.Constant.Moba_Tower_MapDisplayRange, green);
    }
}

public partial class TowerBase
{
    public override void ShowRanges()
    {
        base.ShowRanges();
        ShowRange(alertDistanse, yellow);
        ShowRange(DataManager.Constant.Moba_Tower_MapDisplayRange, green);
    }
}

public partial class AltarBase
{
    public override void ShowRanges()
    {
        if (!IsOpen())
            return;
        base.ShowRanges();
        ShowRange(searchRange, cyan);
        ShowRange(DataManager.Constant.Moba_Altar_MapDisplayRange, yellow);
    }
}
