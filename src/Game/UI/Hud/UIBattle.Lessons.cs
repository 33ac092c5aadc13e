using System.Globalization;

namespace ZyQ;

/// <summary>What a newcomer wants to know: what a card does, and who has just brought him down.</summary>
public partial class UIBattle
{
    private const int KnockedOutBy = 170, EnemyBase = 171, Guard = 172, Beast = 173, Golem = 174, GhostHint = 175, ShieldHint = 176, Poison = 187, Trap = 188;
    private const int AimHint = 163;
    private const int GolemWakes = 2, GolemIsAwake = 18, GolemIsOurs = 19, GolemIsTheirs = 20, GolemFelledByUs = 208, GolemFelledByThem = 209, MawWakes = 177, MawIsAwake = 178, Maw = 179;

    private const float ShieldHintTime = 3, AimHintTime = 2, CardTime = 4;
    private const int TimesCardTold = 2;

    [Authored] public SceneObject goalHint;
    [Authored] public Text killerText;

    private double goalHintEnd;

    public void ShowGoal(int textId, float seconds)
    {
        Languages.Follow(goalHint.Child("Text").Get<Text>(), textId);
        goalHint.SetActive(true);
        goalHintEnd = Clock.GameTime + seconds;
    }

    public void ShowGhostHint(float seconds) => ShowGoal(GhostHint, seconds);

    public void ShowShieldHint() => ShowGoal(ShieldHint, ShieldHintTime);

    /// <summary>A tap found nobody to aim at.</summary>
    public void ShowAimHint() => ShowGoal(AimHint, AimHintTime);

    /// <summary>What a card does, the first times that the player picks it up.</summary>
    public void TellCard(string card)
    {
        string key = "card told:" + card;
        int told = Prefs.GetInt(key);
        if (told >= TimesCardTold || GameLogicProcess.IsFillUpFrame || GameLogicProcess.IsReplaying || DataManager.GameData.GetSkillInfoByResId(card) is not { } row)
            return;
        Prefs.SetInt(key, told + 1);
        ShowGoal(row.DescId, CardTime);
        goalHint.Child("Text").Get<Text>().Value = $"{Lang.Text(row.NameId)}: {Lang.Text(row.DescId)}";
    }

    private void EndGoalHint()
    {
        if (goalHint.SelfActive && Clock.GameTime >= goalHintEnd)
            goalHint.SetActive(false);
    }

    /// <summary>The altar of the abyss is another beast, and that of the force rite takes sides.</summary>
    private void NameAltar(GameManager root)
    {
        bool isMaw = root.IsAbysmDungeonBattleGameMode;
        Languages.Follow(altarEnableHint.Child("Text").Get<Text>(), isMaw ? MawWakes : GolemWakes);
        if (root.IsMOBAMode)
            killUIAnim.NameAltar(GolemIsAwake, GolemFelledByUs, GolemFelledByThem);
        else
            killUIAnim.NameAltar(isMaw ? MawIsAwake : GolemIsAwake, GolemIsOurs, GolemIsTheirs);
    }

    /// <summary>Who felled the player last, told as he fell: a skill that has ended names nobody. Empty when nobody did it.</summary>
    public string Killer { get; private set; } = "";

    private string SayKiller()
    {
        var blow = Me.Alive()?.CurAttackActor;
        string name = CommonHelper.GetActuralAttackActor(blow) switch
        {
            Player hero => hero.roleName,
            NPC helper when helper.MasterPlayer.Alive() is { } master => master.roleName,
            Tower => Lang.Text(EnemyBase),
            Defender => Lang.Text(Guard),
            WildMonster => Lang.Text(Beast),
            AltarBase => Lang.Text(GameManager.Ins.IsAbysmDungeonBattleGameMode ? Maw : Golem),
            // The ground holds what nobody threw.
            MapActor when blow is SkillPosionCircle => Lang.Text(Poison),
            MapActor when blow.itemType == SkillBase.SkillItemType.Trap => Lang.Text(Trap),
            MapActor => Lang.Text(Golem),
            _ => "",
        };
        return name.Length > 0 ? string.Format(CultureInfo.InvariantCulture, Lang.Text(KnockedOutBy), name) : "";
    }
}
