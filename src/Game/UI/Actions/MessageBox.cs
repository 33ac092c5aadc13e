using ZyQBase;

namespace ZyQ;

public class MessageBox : MessageBoxBase
{
    [Authored] public Variable Content;

    protected override string GetContent() => default /*shape*/;
}
