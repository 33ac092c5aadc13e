using ZyQBase;

namespace ZyQ;

/// <summary>What the player has set for himself, kept across runs.</summary>
public partial class GameManager
{
    public int Smooth { get => default /*shape*/; set { /*shape*/ } }

    public bool SmoothBool
    {
        get => Smooth == 1;
        set => Smooth = value ? 1 : 0;
    }

    public float RouletteOffset { get => default /*shape*/; set { /*shape*/ } }

    public float UpAndDownRouletteOffset { get => default /*shape*/; set { /*shape*/ } }

    public float SkillRouletteOffset { get => default /*shape*/; set { /*shape*/ } }

    public bool PermanentPosition { get => default /*shape*/; set { /*shape*/ } }

    public float SkillIndicatorMoveCoeff { get => default /*shape*/; set { /*shape*/ } }

    public bool GetBGMSettings() => default /*shape*/;

    public void EnableBGM(bool enable) { /*shape*/ }

    public bool GetCurBGMSettings() => default /*shape*/;

    public void EnableBGMValue(float volume) { /*shape*/ }

    public void EnableSoundEffect(bool enable) { /*shape*/ }

    public void EnableSoundValue(float volume) { /*shape*/ }

    public void EnableSavePowerMode(bool enable) { /*shape*/ }

    public bool CheckFirstOpenInToday() => default /*shape*/;

    /// <summary>The language chosen by the stored setting and the device.</summary>
    public string Language() => default /*shape*/;
}
