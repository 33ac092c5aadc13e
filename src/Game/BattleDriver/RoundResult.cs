namespace ZyQ;

/// <summary>How a round ended for the local side.</summary>
public enum RoundResult
{
    Win = 0,
    Lose = 1,
    Draw = 2,
    First = 3,
    Second = 4,
    Third = 5,
    Fourth = 6,
}
