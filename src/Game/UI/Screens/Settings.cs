namespace ZyQ;

public enum Setting
{
    Music,
    Sounds,

    /// <summary>From the left edge to the right one.</summary>
    StickPlace,

    /// <summary>From the lower edge upwards.</summary>
    StickHeight,

    /// <summary>Of the skill buttons: at 1 they stand in the corner, below that farther to the left.</summary>
    SkillPlace,
    AimSpeed,
    FixedStick,

    /// <summary>Off saves power.</summary>
    SmoothPicture,

    /// <summary>One step more is kept in reserve, so that a late one isn't missed. Off, heroes answer sooner.</summary>
    SteadyLine,
}

/// <summary>The settings that screens offer, each kept and in force at once.</summary>
public static class Settings
{
    private const string MusicKey = "Volume:Music";
    private const string SoundsKey = "Volume:Sounds";
    private const float UsualMusic = 0.6f;
    private const float UsualSounds = 0.8f;
    private const string SmoothPictureKey = "SmoothPicture";
    private const float SideRange = 50;
    private const float LowestStick = -0.7f;

    /// <summary>It may stand higher, but then it covers the signals.</summary>
    private const float HighestStick = 1.75f;

    private static GameManager Root => GameManager.Ins;

    public static float Get(Setting setting) => setting switch
    {
        Setting.Music => Prefs.GetFloat(MusicKey, UsualMusic),
        Setting.Sounds => Prefs.GetFloat(SoundsKey, UsualSounds),
        Setting.StickPlace => (Root.RouletteOffset + SideRange) / (SideRange * 2),
        Setting.StickHeight => (Root.UpAndDownRouletteOffset - LowestStick) / (HighestStick - LowestStick),
        Setting.SkillPlace => Scalar.Clamp01(1 + Root.SkillRouletteOffset / SideRange),
        Setting.AimSpeed => Scalar.Clamp01((Root.SkillIndicatorMoveCoeff - Slowest) / (Fastest - Slowest)),
        Setting.SmoothPicture => Prefs.GetInt(SmoothPictureKey, 1),
        Setting.SteadyLine => Root.SmoothBool ? 1 : 0,
        _ => Root.PermanentPosition ? 1 : 0,
    };

    public static void Set(Setting setting, float value)
    {
        switch (setting)
        {
            case Setting.Music:
                Prefs.SetFloat(MusicKey, value);
                ApplyMusic(value);
                break;
            case Setting.Sounds:
                Prefs.SetFloat(SoundsKey, value);
                Root.EnableSoundValue(value);
                break;
            case Setting.StickPlace:
                Root.RouletteOffset = (value * 2 - 1) * SideRange;
                break;
            case Setting.StickHeight:
                Root.UpAndDownRouletteOffset = LowestStick + value * (HighestStick - LowestStick);
                break;
            case Setting.SkillPlace:
                Root.SkillRouletteOffset = (value - 1) * SideRange;
                break;
            case Setting.AimSpeed:
                Root.SkillIndicatorMoveCoeff = Slowest + value * (Fastest - Slowest);
                break;
            case Setting.FixedStick:
                Root.PermanentPosition = value > 0.5f;
                break;
            case Setting.SmoothPicture:
                Prefs.SetInt(SmoothPictureKey, value > 0.5f ? 1 : 0);
                Root.EnableSavePowerMode(value > 0.5f);
                break;
            // A battle on this machine keeps nothing back until the player asks for it: showing the setting isn't asking.
            case Setting.SteadyLine when Root.SmoothBool != value > 0.5f:
                Root.SmoothBool = value > 0.5f;
                break;
        }
    }

    /// <summary>Volumes and the picture's rate live where nothing is known of the last run.</summary>
    public static void Apply()
    {
        Root.EnableSavePowerMode(Get(Setting.SmoothPicture) > 0.5f);
        ApplyMusic(Get(Setting.Music));
        Root.EnableSoundValue(Get(Setting.Sounds));
    }

    /// <summary>Whoever silences the music for a while, such as an advert, asks afterwards whether it is wanted.</summary>
    private static void ApplyMusic(float volume)
    {
        Prefs.SetInt(GameManager.MusicWanted, volume > 0 ? 1 : 0);
        Root.EnableBGM(volume > 0);
        Root.EnableBGMValue(volume);
    }

    private static float Slowest => DataManager.Constant.SkillIndicatorMoveCoeffMin;
    private static float Fastest => MathF.Max(DataManager.Constant.SkillIndicatorMoveCoeffMax, Slowest + 0.01f);
}

/// <summary>Ties the slider or the toggle beside it to a setting.</summary>
public class SettingControl : Component
{
    [Authored] public Setting setting;

    protected override void OnStart()
    {
        Get<Slider>().Alive()?.Changed.Add(value => Settings.Set(setting, value));
        Get<Toggle>().Alive()?.Changed.Add(isOn => Settings.Set(setting, isOn ? 1 : 0));
    }

    protected override void OnActivated()
    {
        if (GameManager.Ins.Alive() is null)
            return;
        float value = Settings.Get(setting);
        if (Get<Slider>() is { } slider)
            slider.Value = value;
        if (Get<Toggle>() is { } toggle)
            toggle.IsOn = value > 0.5f;
    }
}
