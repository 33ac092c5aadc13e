using ZyQBase;

namespace ZyQ;

/// <summary>Knocks the host back and stuns it.</summary>
public class BuffStunBack : BuffBackward
{
    public BuffStunBack()
    {
        _config = new BuffStunBackEntity();
    }
}

public class BuffStunBackEntity : BuffBackwardEntity
{
    protected override bool ApplyImpl() => default /*shape*/;
    protected override void ExecuteImpl() { /*shape*/ }
}
