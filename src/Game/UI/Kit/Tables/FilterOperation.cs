namespace ZyQ;

/// <summary>How a filter compares a column with its value.</summary>
public enum FilterOperation
{
    Equal = 0,
    NotEqual = 1,
    Greater = 2,
    Less = 3,
    GreaterEqual = 4,
    LessEqual = 5,

    /// <summary>Of texts: the value stands somewhere in the column.</summary>
    Contain = 6,
    NotContain = 7,
}
