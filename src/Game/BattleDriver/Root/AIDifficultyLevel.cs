namespace ZyQ;

/// <summary>How well the bots of a practice round play.</summary>
public enum AIDifficultyLevel
{
    Novice = 0,
    Master = 1,
    Custom = 2,
}
