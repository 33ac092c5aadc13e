namespace ZyQ;

/// <summary>The rank that so many stars make, with its icon and the stars to show.</summary>
public class GetStarsSegment : MachineAction
{
    [Authored] public Param<int> starsNumber = new();
    [Authored] public Param<string> rankIcon = new();
    [Authored] public Param<int> rankStars = new();
    [Authored] public Param<int> rankShowStars = new();

    /// <summary>The id of its name.</summary>
    [Authored] public Param<int> rankDescribe = new();

    /// <summary>Never sent, as <see cref="failEvent"/>: screens go on by FINISHED.</summary>
    [Authored] public MachineEvent successEvent;

    [Authored] public MachineEvent failEvent;

    public override void Enter()
    {
        Login.GetStarsSegment(starsNumber.Value, out string icon, out int stars, out int shown, out int title);
        rankIcon.Value = icon;
        rankStars.Value = stars;
        rankShowStars.Value = shown;
        rankDescribe.Value = title;
        Finish();
    }
}
