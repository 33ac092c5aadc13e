/*
 * Checks small helpers that need no battle: reading dates, converting time stamps and telling
 * people from robots by their number.
 */
using System.Globalization;
using ZyQ;

namespace Game.Tests.Foundation;

public sealed class CommonTests
{
    [Fact]
    public void Dates_are_read_alike_under_every_culture()
    {
        var before = CultureInfo.CurrentCulture;
        try
        {
            var strange = (CultureInfo)CultureInfo.InvariantCulture.Clone();
            // In a .NET date format ":" stands for the culture's own time separator, so a parser
            // that used the current culture would fail on this text.
            strange.DateTimeFormat.TimeSeparator = ".";
            CultureInfo.CurrentCulture = strange;
            Assert.Equal(new DateTime(2020, 5, 1, 10, 20, 30), Common.ParseDateTime("2020-05-01 10:20:30"));
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
        Assert.Throws<FormatException>(() => Common.ParseDateTime("2020-5-1 10:20:30"));
    }

    [Fact]
    public void Time_stamps_go_there_and_back() => Assert.Equal(1_600_000_000, Common.GetTimeStamp(Common.GetDateTimeSeconds(1_600_000_000)));

    /// <summary>
    /// The border belongs to the robots: 100000 is one, 100001 is a person.
    /// </summary>
    [Theory]
    [InlineData(100000, false)]
    [InlineData(100001, true)]
    [InlineData(-1, false)]
    public void People_have_high_numbers(int id, bool human)
    {
        Assert.Equal(human, Common.IsHuman(id));
        Assert.Equal(!human, Common.IsRobot(id));
    }
}
