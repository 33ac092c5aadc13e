namespace ZyQ;

/// <summary>Heroes may fight on the same spot. They are drawn beside each other there, so that each can be seen.</summary>
public partial class Player
{
    private const float BodyWidth = 26;

    /// <summary>Whoever stands this far behind another looks over his head.</summary>
    private const float BodyHeight = 36;

    /// <summary>In units a second.</summary>
    private const float SideStep = 90;

    /// <summary>With less than this between them, their numbers say who stands on the right.</summary>
    private const float SameSpot = 4;

    private float aside;

    protected override Vec2 DrawnAside => new(aside, 0);

    /// <summary>The main player's hero stays where he is; all others make room for him, and half of it for each other.</summary>
    private void StepAside()
    {
        float room = 0;
        foreach (var other in ActorManager.GetPlayers())
        {
            if (other == this || !IsAlive || !other.IsAlive || !other.Visible)
                continue;
            var way = (LogicPos - other.LogicPos).ToVector2;
            float hidden = Math.Max(0, BodyWidth - Math.Abs(way.X)) * Scalar.Clamp01(1.5f * (1 - Math.Abs(way.Y) / BodyHeight));
            bool isRight = Math.Abs(way.X) > SameSpot ? way.X > 0 : serverID > other.serverID;
            room += (isRight ? hidden : -hidden) * (other.IsMe() ? 1 : 0.5f);
        }
        float step = SideStep * Clock.FrameTime;
        aside += Math.Clamp(Math.Clamp(room, -BodyWidth, BodyWidth) - aside, -step, step);
    }
}
