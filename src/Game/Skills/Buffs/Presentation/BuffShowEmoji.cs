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
    /// <summary>The text beside it.</summary>
    [Authored] public int langTipsId;

    public override void UpdateRender()
    {
        if (!isPendingDelete)
            PlaceAboveHost();
        base.UpdateRender();
    }

    protected override bool ApplyImpl()
    {
        if (emojiObj.Alive() is not { } emoji)
            return true;
        if (UIBattle.Ins.Alive()?.HPMP_UI_Root.Alive() is { } root)
            emoji.SetParent(root.Object, keepWorld: false);
        PlaceAboveHost();
        if (emoji.GetInChildren<Text>(inactive: true).Alive() is { } label)
            label.Value = Lang.Text(langTipsId);
        emoji.Get<Animator>().Alive()?.Restart();
        return true;
    }

    /// <summary>The template wants it back for the next one.</summary>
    protected override void CancelImpl()
    {
        if (skillOwner.Alive() is { } owner)
            emojiObj.Alive()?.SetParent(owner.Object, keepWorld: false);
    }

    /// <summary>Nobody is given away by his face.</summary>
    private void PlaceAboveHost()
    {
        if (emojiObj.Alive() is { } emoji && hostActorBase.Alive() is { } actor && Camera.Main.Alive() is { } camera)
            emoji.Transform.Position = actor.Visible ? camera.WorldToScreen(actor.Transform.Position).XY : Common.InvisiblePos.ToVector2;
    }
}
