using System.Globalization;

namespace ZyQ;

/// <summary>Takes floating texts from their pools and gives the faded ones back.</summary>
public static class HurtTextManager
{
    private const string DamageTemplate = "UI_Hurt_Text";
    private const string HealTemplate = "UI_Hurt_Text_Recover";
    private const int NoSide = 3;
    private const float CriticalSize = 1.35f;

    public static readonly List<HurtText> hurtTexts = new();

    /// <summary>IsAttackPlayer: the main player dealt the damage. ShowBloodType 1 drifts to the right, 2 to the left.</summary>
    public static void CreateHurtText(int deltaHP, AttackType attackType, Vec3 pos, bool IsAttackPlayer, int ShowBloodType)
    {
        if (deltaHP <= 0 || !GameManager.Ins.showHurtText || Start(DamageTemplate, pos, ShowBloodType).Alive() is not { } shown)
            return;
        shown.Text = deltaHP.ToString(CultureInfo.InvariantCulture);
        if (attackType == AttackType.Critical)
            shown.Transform.LocalScale *= CriticalSize;
        shown.text.Color = (attackType == AttackType.Critical, IsAttackPlayer) switch
        {
            (true, true) => shown.playerAttack1_right,
            (true, false) => shown.attackPalyer1_right,
            (false, true) => shown.playerAttack0_right,
            (false, false) => shown.attackPlayer0_right,
        };
    }

    /// <summary>A heal.</summary>
    public static void CreateBloodFlowText(int deltaHP, Vec3 pos)
    {
        if (Start(HealTemplate, pos, NoSide).Alive() is { } shown)
            shown.Text = deltaHP.ToString(CultureInfo.InvariantCulture);
    }

    public static void CreateBuffTips(int tipsID, Vec3 pos, string name)
    {
        if (Start(name, pos, NoSide).Alive() is { } shown)
            shown.Text = Lang.Text(tipsID);
    }

    public static void Init() => hurtTexts.Clear();

    /// <summary>Once for each logic step.</summary>
    public static void Tick()
    {
        for (int i = hurtTexts.Count - 1; i >= 0; i--)
        {
            if (hurtTexts[i].Alive() is { IsPlaying: true })
                continue;
            if (hurtTexts[i].Alive() is { } faded)
                ObjectPool.RecycleObject(faded.Object);
            hurtTexts.RemoveAt(i);
        }
    }

    /// <summary>Nobody sees the numbers of frames that are caught up with.</summary>
    private static HurtText Start(string template, Vec3 pos, int side)
    {
        if (GameLogicProcess.IsFillUpFrame || UIBattle.Ins.Alive() is not { } hud || ObjectPool.CreateObjectFromPool<HurtText>(template, hud.HPMP_UI_Root).Alive() is not { } text)
            return null;
        text.Init(Free(pos.XY), side);
        hurtTexts.Add(text);
        return text;
    }

    /// <summary>Numbers of one moment stand above each other: side by side, two hits would read as one large number.</summary>
    private static Vec2 Free(Vec2 pos)
    {
        foreach (var shown in hurtTexts)
        {
            if (shown.Alive()?.Covers(pos) == true)
                pos.Y += HurtText.LineHeight;
        }
        return pos;
    }
}
