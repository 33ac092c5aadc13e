/*
 * Supplies the base's dialog with the text held in Content.
 */
namespace ZyQ;

public class MessageBox : MessageBoxBase
{
    [Authored] public Param<string> Content = "";

    protected override string GetContent() => Content.Value;
}
