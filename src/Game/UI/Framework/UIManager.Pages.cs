namespace ZyQ;

/// <summary>The one way to a page, for buttons, tasks, items and hints alike.</summary>
public partial class UIManager
{
    public void OpenPage(UI page)
    {
        SetGlobalVariableValue("UIEnum", page);
        SendEvent("OpenPageEvent");
    }
}
