namespace ZyQ;

/// <summary>Stick and buttons step back for whoever plays with keys, and come again at the first touch. In a replay there are none.</summary>
public partial class UIBattle
{
    private const float AsideScale = 0.72f, StepTime = 0.25f;

    /// <summary>The stick's parts; the stick itself goes on working for the keys.</summary>
    [Authored] public SceneObject[] stickLetters;

    /// <summary>Lasts from match to match.</summary>
    private static bool areButtonsAside;

    public void PutButtonsAside(bool isAside) => areButtonsAside = isAside;

    private void SetUpButtons()
    {
        bool isPlayed = !GameLogicProcess.IsReplaying;
        joystick.SetActive(isPlayed);
        // In the town nobody fights.
        range.SetActive(isPlayed && !GameManager.Ins.IsLobbyMode);
        MoveButtons(1);
    }

    private void MoveButtons(float share)
    {
        float scale = SKILL_Slot.LocalScale.X, goal = areButtonsAside ? AsideScale : 1;
        // Whatever is written makes all buttons find their places anew.
        if (scale != goal)
        {
            scale = MathF.Abs(scale - goal) < 0.001f ? goal : Scalar.Lerp(scale, goal, share);
            SKILL_Slot.LocalScale = new Vec3(scale, scale, 1);
        }
        joystick.Fade(areButtonsAside ? 0 : 1, share);
        foreach (var letter in stickLetters)
            letter.SetActive(!areButtonsAside);
    }
}
