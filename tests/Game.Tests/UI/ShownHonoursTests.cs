using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.UI;

public class ShownHonoursTests
{
    [Theory]
    [InlineData(new[] { SingleHonor.ThreeKill, SingleHonor.FourKill, SingleHonor.FiveKill, SingleHonor.MostTreat }, new[] { SingleHonor.FiveKill, SingleHonor.MostTreat })]
    [InlineData(new[] { SingleHonor.ThreeKill, SingleHonor.Assist, SingleHonor.MostKill }, new[] { SingleHonor.MostKill, SingleHonor.Assist, SingleHonor.ThreeKill })]
    public void The_best_come_first_and_the_longest_streak_alone(SingleHonor[] won, SingleHonor[] shown)
    {
        using var battle = new TestBattle();
        Assert.Equal(shown, ShownHonours.Of(honour => won.Contains(honour.SingleHonor)).Select(static honour => honour.SingleHonor));
    }
}
