namespace ZyQ;

public partial class BuffManager
{
    public void UpdateRender()
    {
        for (int i = 0; i < buffs.Count; i++)
        {
            if (!buffs[i].isPendingDelete)
                buffs[i].UpdateRender();
        }
    }
}
