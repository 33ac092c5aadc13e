namespace ZyQ;

/// <summary>Has the drop-down beside it offer the languages. What is chosen holds at once.</summary>
public class LanguageChoice : Component
{
    protected override void OnStart() => Get<Dropdown>().Changed.Add(static index => Languages.Choose(index));

    protected override void OnActivated()
    {
        var list = Get<Dropdown>();
        if (list.Options.Count == 0)
        {
            foreach (var (_, label, _) in Languages.All)
                list.Options.Add(new Dropdown.Option(label));
        }
        list.Value = Languages.Current;
        list.Refresh();
    }
}
