namespace ZyQ;

/// <summary>Leads to the pages where more of an item comes from.</summary>
public class WaysToGet : Component
{
    /// <summary>Copied for each.</summary>
    [Authored] public OpensPage way;

    private readonly List<OpensPage> made = new();

    public void Show(ItemInfo item)
    {
        way.SetActive(false);
        while (made.Count < item.ObtainChannel.Count)
            made.Add(Scene.Clone(way.Object, way.Object.Parent).Get<OpensPage>());
        for (int i = 0; i < made.Count; i++)
        {
            made[i].SetActive(i < item.ObtainChannel.Count);
            if (i >= item.ObtainChannel.Count)
                continue;
            made[i].page = item.ObtainChannel[i];
            Languages.Follow(made[i].Object.Child("Label").Get<Text>(), item.ItemOutputSource[i]);
        }
    }
}
