namespace ZyQ;

/// <summary>The season pass.</summary>
public class SForceInfo
{
    /// <summary>The gold pass is owned.</summary>
    public bool purchased;

    public List<int> freelist = new();
    public List<int> goldList = new();
    public int seasonEndTime;
    public int curForcePass;
}
