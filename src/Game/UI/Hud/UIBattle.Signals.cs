namespace ZyQ;

/// <summary>Emoji and signals, and the marks on the minimap.</summary>
public partial class UIBattle
{
    [Authored] public Image useEmojiCD, emojiUnavailable;

    /// <summary>The faces that a hero can make.</summary>
    [Authored] public SceneObject faceChoice;

    /// <summary>Keeps touches from the button below it while it runs.</summary>
    [Authored] public Image signalImageCD;

    [Authored] public Image unavailableSignal;

    /// <summary>The template of a bubble, which must remove itself.</summary>
    [Authored] public SceneObject aniSignal;

    [Authored] public SceneObject SignalLayout;

    /// <summary>The minimap's marker follows this hero.</summary>
    protected Player signalPlayer;

    public void OpenFaces() => faceChoice.SetActive(!faceChoice.SelfActive);

    public void ShowFace(string emojiId)
    {
        GameLogicProcess.UseEmoji(emojiId);
        faceChoice.SetActive(false);
    }

    public void ShowEmojiCD(Player player, float emojiCD)
    {
        if (!GameManager.Ins.IsMe(player))
            return;
        Common.ShowUI(useEmojiCD.Rect, true);
        DisplayTimers.Run(emojiCD, passed => useEmojiCD.Fill = 1 - passed / emojiCD, () =>
        {
            useEmojiCD.Fill = 0;
            Common.ShowUI(useEmojiCD.Rect, false);
        });
    }

    public void ShowSignalCD(Player player, float signalCD)
    {
        if (!GameManager.Ins.IsMe(player))
            return;
        Common.ShowUI(signalImageCD.Rect, true);
        signalImageCD.CatchesTouches = true;
        DisplayTimers.Run(signalCD, passed => signalImageCD.Fill = 1 - passed / signalCD, () =>
        {
            signalImageCD.CatchesTouches = false;
            signalImageCD.Fill = 0;
        });
    }

    public void ShowAniSignal(Player player, int signalId)
    {
        var bubble = Scene.Clone(aniSignal);
        bubble.Child("Group/Head_01_Blue/CharThumb_Mask/DC_CharThumb").Get<Image>().Sprite = player.headIcon;
        bubble.Child("Group/DC_Text").Get<Text>().Value = Lang.Text(signalId);
        bubble.SetParent(SignalLayout, keepWorld: false);
        bubble.Transform.LocalPosition = SignalLayout.Transform.LocalPosition;
        bubble.Transform.LocalScale = Vec3.One;
        bubble.SetActive(true);
        bubble.Get<Animator>().Alive()?.Restart();
        BattleSounds.Ins.Alive()?.Call(signalId);
        if (miniMap.Alive() is not { } map)
            return;
        signalPlayer = player;
        SetMiniMapPos(map.signalAnimator.Object, player.Transform.LocalPosition);
        Replay(map.signalAnimator);
    }

    public void ShowSignal(Player player, int signal)
    {
    }

    public void SetMiniMapPos(SceneObject icon, Vec3 worldPos) => miniMap.SetIconPos(icon, worldPos);

    private void ResetSignals()
    {
        faceChoice.SetActive(false);
        useEmojiCD.Fill = 0;
        signalImageCD.Fill = 0;
        signalImageCD.CatchesTouches = false;
        foreach (var image in (ReadOnlySpan<Image>)[useEmojiCD, emojiUnavailable, signalImageCD, unavailableSignal])
            Common.ShowUI(image.Rect, false);
        signalPlayer = null;
        miniMap.signalAnimator.SetActive(false);
    }
}
