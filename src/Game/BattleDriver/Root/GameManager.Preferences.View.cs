/*
 * Reads and writes the local player's settings and applies them to what is running. The setters
 * store a value in Prefs, within bounds where a range matters, and several then notify the battle
 * screen if one is alive, which picks up the new value. The methods for sound act directly on the
 * audio sources and store nothing. The rest answers whether this is the day's first opening and
 * which language to use.
 */
using System.Globalization;

namespace ZyQ;

/// <summary>What the player has set for himself, kept across runs.</summary>
public partial class GameManager
{
    /// <summary>The stored name of the music's setting: 1 is on.</summary>
    public const string MusicWanted = "ZyQ_BGM";

    /// <summary>
    /// Stands for no earlier opening. It must be a text that does not parse as a date, because
    /// CheckFirstOpenInToday takes the failed parse as a yes.
    /// </summary>
    private const string Never = "NULL";
    /// <summary>
    /// Speeds beyond these two limits are replaced by the configured maximum or minimum; those
    /// between are stored as they are.
    /// </summary>
    private const double MostAimSpeed = 0.7;
    private const double LeastAimSpeed = 0.25;

    [Scripted]
    public int Smooth
    {
        get => Prefs.GetInt("Smooth", 1);
        set
        {
            Prefs.SetInt("Smooth", value);
            // The running game logic reads its own copy, so both must change together.
            GameLogicProcess.cacheframe = value;
        }
    }

    [Scripted]
    public bool SmoothBool
    {
        // Only 1 reads as on; any other number stored through Smooth counts as off.
        get => Smooth == 1;
        set => Smooth = value ? 1 : 0;
    }

    [Scripted]
    public float RouletteOffset
    {
        get => Prefs.GetFloat("RouletteOffset");
        set
        {
            // A value of 80 is stored as 50. Storing comes before the notice, so a joystick that
            // reads the setting back gets the new value; without a battle screen only the stored
            // value changes.
            Prefs.SetFloat("RouletteOffset", Math.Clamp(value, -50, 50));
            UIBattle.Ins.Alive()?.joystick.Alive()?.OnChangeOffset();
        }
    }

    [Scripted]
    public float UpAndDownRouletteOffset
    {
        get => Prefs.GetFloat("UpAndDownRouletteOffset");
        set
        {
            // The range is deliberately uneven in the code: -1.5 to 2, so -3 becomes -1.5 and 3
            // becomes 2.
            Prefs.SetFloat("UpAndDownRouletteOffset", Math.Clamp(value, -1.5f, 2));
            UIBattle.Ins.Alive()?.joystick.Alive()?.OnChangeOffset();
        }
    }

    [Scripted]
    public float SkillRouletteOffset
    {
        get => Prefs.GetFloat("SkillRouletteOffset");
        set
        {
            Prefs.SetFloat("SkillRouletteOffset", Math.Clamp(value, -50, 50));
            UIBattle.Ins.Alive()?.OnChangeSkillSlotOffset();
        }
    }

    [Scripted]
    public bool PermanentPosition
    {
        get => Prefs.GetInt("PermanentPosition") == 1;
        set
        {
            Prefs.SetInt("PermanentPosition", value ? 1 : 0);
            UIBattle.Ins.Alive()?.joystick.Alive()?.PermanentPosition();
        }
    }

    [Scripted]
    public float SkillIndicatorMoveCoeff
    {
        // As long as nothing is stored the configured constant applies, so changing that constant
        // reaches players who have not set a speed.
        get => Prefs.GetFloat("SkillIndicatorMoveCoeff", DataManager.Constant.SkillIndicatorMoveCoeff);
        set
        {
            // The float nearest to the upper bound lies below it and passes.
            if (value > MostAimSpeed)
                value = DataManager.Constant.SkillIndicatorMoveCoeffMax;
            else if (value < LeastAimSpeed)
                value = DataManager.Constant.SkillIndicatorMoveCoeffMin;
            Prefs.SetFloat("SkillIndicatorMoveCoeff", value);
        }
    }

    /// <summary>
    /// The stored wish, which can differ from what is heard: EnableBGM changes the source but not
    /// this entry, and GetCurBGMSettings reports the source.
    /// </summary>
    [Scripted] public bool GetBGMSettings() => Prefs.GetInt(MusicWanted) == 1;

    [Scripted] public void EnableBGM(bool enable) => Mute(UIManager.Ins.Alive()?.BGMAudioSource, !enable);

    /// <summary>
    /// False also when there is no living source, not just when it is muted.
    /// </summary>
    [Scripted] public bool GetCurBGMSettings() => UIManager.Ins.Alive()?.BGMAudioSource.Alive() is { Mute: false };

    [Scripted] public void EnableBGMValue(float volume) => SetVolume(UIManager.Ins.Alive()?.BGMAudioSource, volume);

    [Scripted]
    public void EnableSoundEffect(bool enable)
    {
        var screens = UIManager.Ins.Alive();
        Mute(screens?.UIAudioSource, !enable);
        Mute(screens?.UIEventAudioSource, !enable);
        // This source does not hang on the UI manager, so it is switched even when no screens
        // exist.
        Mute(SkillManager.soundEffectAudioSource, !enable);
    }

    [Scripted]
    public void EnableSoundValue(float volume)
    {
        var screens = UIManager.Ins.Alive();
        SetVolume(screens?.UIAudioSource, volume);
        SetVolume(screens?.UIEventAudioSource, volume);
        SetVolume(SkillManager.soundEffectAudioSource, volume);
    }

    [Scripted] public void EnableSavePowerMode(bool enable) => Screen.TargetFps = enable ? 60 : 30;

    [Scripted]
    public bool CheckFirstOpenInToday()
    {
        // The key holds the user's number, so each account on the device has its own first
        // opening.
        string key = $"FirstOpenInToday{loginServerID}";
        // The old value must be read before the new one is written below. Asking has an effect:
        // the first call marks the day as used, and a second call on that day gets false.
        string last = Prefs.GetText(key, Never);
        // The day changes at midnight in Clock.Zone, not in UTC.
        var now = TimeZoneInfo.ConvertTimeFromUtc(Clock.UtcNow, Clock.Zone);
        // Written and parsed with the invariant culture, so a change of the device's language does
        // not make the stored text unreadable.
        Prefs.SetText(key, now.ToString("s", CultureInfo.InvariantCulture));
        return !DateTime.TryParse(last, CultureInfo.InvariantCulture, DateTimeStyles.None, out var then) || then.DayOfYear != now.DayOfYear;
    }

    /// <summary>The language chosen by the stored setting and the device.</summary>
    public string Language()
    {
        if (Languages.Chosen is { } chosen)
            return chosen;
        // The two Chinese names of the device differ from the game's and are translated, such as
        // ChineseTraditional to ChineseT. Another name counts only if Languages.All has it, and
        // the rest get English.
        return Device.Language switch
        {
            "ChineseSimplified" => "Chinese",
            "ChineseTraditional" => "ChineseT",
            var own when Array.Exists(Languages.All, language => language.Name == own) => own,
            _ => "English",
        };
    }

    private static void Mute(AudioSource source, bool mute)
    {
        // A missing or destroyed source is passed over, so callers can hand in the result of a
        // null-conditional chain.
        if (source.Alive() is { } known)
            known.Mute = mute;
    }

    private static void SetVolume(AudioSource source, float volume)
    {
        if (source.Alive() is { } known)
            known.Volume = volume;
    }
}
