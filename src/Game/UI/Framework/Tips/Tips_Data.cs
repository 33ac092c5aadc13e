namespace ZyQ;

public enum CommonTipsType
{
    Common_OK = 0,
    Common_CancelOK = 1,
}

public enum CommonContentType
{
    Common_Normal = 0,
    /// <summary>With a countdown.</summary>
    Common_CD = 1,
}

/// <summary>One entry of the tips dialog's queue.</summary>
public struct Tips_Data
{
    public CommonTipsType TipsType;
    public CommonContentType ContentType;
    public int Title;
    public string Content;
    public int CDTime;
    public Action<bool> action;

    /// <summary>Real time at which the entry was queued; its countdown runs from there.</summary>
    public float starttime;
}
