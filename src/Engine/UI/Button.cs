namespace Engine;

public sealed class Button : Selectable, IPointerClick
{
    public Signal Clicked { get; } = new();

    /// <summary>Runs its listeners as a tap would, also while people can't use it.</summary>
    public void Click() => Clicked.Send();

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (IsUsable)
            Click();
    }
}
