namespace ZyQ;

/// <summary>Throws pickups from a place onto walkable points of a ring around it.</summary>
public static class PickupScatter
{
    private const int CornerWidth = 75;

    public static void Throw(int count, string skillResId, FixVector2 pos, float minRange, float maxRange)
    {
        for (int i = 0; i < count; i++)
            Throw(skillResId, pos, minRange, maxRange);
    }

    /// <summary>Sets the pickup's speed so that it lands on the drawn point.</summary>
    private static void Throw(string skillResId, FixVector2 pos, float minRange, float maxRange)
    {
        if (SkillManager.GetSkillPrefab(skillResId).Alive() is not { } template)
        {
            Log.Error($"skillPrefab is null: {skillResId}");
            return;
        }
        pos = OutOfCorner(pos);
        var dir = CommonHelper.RandomHaloMapValidDir(pos, (Fix64)minRange, (Fix64)maxRange, (Fix64)template.rangeRadius, out Fix64 distance);
        var pickup = SkillManager.SpawnSkill(skillResId, Camp.Yellow, pos, dir, ActorManager.mapActor);
        if (pickup is SkillBullet { flyDuration: > 0 } bullet)
            bullet.speed = (float)(distance / (Fix64)bullet.flyDuration);
    }

    /// <summary>The skill flies and comes to rest its own radius short of the drawn point.</summary>
    public static SkillBase Drop(string skillResId, FixVector2 from)
    {
        Fix64 radius = (Fix64)(SkillManager.GetSkillPrefab(skillResId).Alive()?.rangeRadius ?? 0);
        Fix64 reach = (Fix64)DataManager.Constant.ItemDropRadiuMax;
        var dir = CommonHelper.RandomHaloMapValidDir(from, reach, reach, radius, out Fix64 distance);
        var dropped = SkillManager.SpawnSkill(skillResId, Camp.Yellow, from, FixVector2.zero, ActorManager.mapActor);
        if (dropped is SkillBullet { attackDelayTime: > 0 } bullet)
        {
            bullet.initDir = dir.ToVector2;
            bullet.flyDuration = bullet.attackDelayTime;
            bullet.speed = (float)((distance - radius) / (Fix64)bullet.attackDelayTime);
        }
        return dropped;
    }

    /// <summary>Who fell in a corner has too little free ground around him: his things fly up a few steps towards the middle.</summary>
    public static FixVector2 OutOfCorner(FixVector2 pos)
    {
        var map = NavMap.CurrentMap;
        var middle = Map.CurrentMap.Center;
        pos = map.GetCloserEdgePoint(middle, pos);
        int walls = 0;
        for (int quarter = 0; quarter < 4; quarter++)
            walls += map.IsValid(pos + CommonHelper.RotateToDir(quarter * 90f) * CornerWidth) ? 0 : 1;
        return walls < 2 ? pos : map.GetCloserEdgePoint(middle, pos + (middle - pos).normalized * CornerWidth);
    }
}
