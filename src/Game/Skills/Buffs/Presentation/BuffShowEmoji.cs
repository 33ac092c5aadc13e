using ZyQBase;

namespace ZyQ;

/// <summary>Shows an emoji over the head of the host.</summary>
public class BuffShowEmoji : BuffBase
{
    [Authored] public BuffShowEmojiEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffShowEmojiEntity : BuffBaseEntity
{
    /// <summary>Part of the template and shared by every copy.</summary>
    [Authored] public SceneObject emojiObj;
    [Authored] public int langTipsId;

    public override void UpdateRender() { /*shape*/ }
    protected override bool ApplyImpl() => default /*shape*/;
    protected override void CancelImpl() { /*shape*/ }
}
