using ZyQBase;

namespace ZyQ;

/// <summary>Emoji and signals, and the marks on the minimap.</summary>
public partial class UIBattle
{
    [Authored] public Image useEmojiCD, emojiUnavailable;

    /// <summary>Keeps touches from the button below it while it runs.</summary>
    [Authored] public Image signalImageCD;

    [Authored] public Image unavailableSignal;

    /// <summary>The template of a bubble, which must remove itself.</summary>
    [Authored] public SceneObject aniSignal;

    [Authored] public SceneObject SignalLayout;

    /// <summary>The minimap's marker follows this hero.</summary>
    protected Player signalPlayer;

    public void ShowEmojiCD(Player player, float emojiCD) { /*shape*/ }

    public void ShowSignalCD(Player player, float signalCD) { /*shape*/ }

    public void ShowAniSignal(Player player, int signalId) { /*shape*/ }

    public void ShowSignal(Player player, int signal) { }

    public void SetMiniMapPos(SceneObject icon, Vec3 worldPos) { /*shape*/ }
}
