/*
 * Shows the buffs of one actor: Tint picks a colour from the list and UpdateRender moves the
 * effects, and neither changes the list.
 */
namespace ZyQ;

public partial class BuffManager
{
    /// <summary>That of the latest buff which has one.</summary>
    public Color? Tint
    {
        get
        {
            for (int i = buffs.Count - 1; i >= 0; i--)
            {
                if (buffs[i] is { changeColor: true, Holds: true } buff)
                    return buff.color;
            }
            return null;
        }
    }

    public void UpdateRender()
    {
        for (int i = 0; i < buffs.Count; i++)
        {
            // A removed buff is still listed here, though it was already cancelled.
            if (!buffs[i].isPendingDelete)
                buffs[i].UpdateRender();
        }
    }
}
