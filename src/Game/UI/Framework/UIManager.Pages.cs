namespace ZyQ;

/// <summary>The one way to a page, for buttons, tasks, items and hints alike.</summary>
public partial class UIManager
{
    public void OpenPage(UI page)
    {
        // Battles begin at home.
        if (page == UI.Match)
        {
            SendEvent("ShowMainUIEvent");
            return;
        }
        SetGlobalVariableValue("UIEnum", page);
        SendEvent("OpenPageEvent");
    }
}
