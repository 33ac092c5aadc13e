using System.Linq;

namespace ZyQ;

/// <summary>A new season, and what the player has got for the first time, one thing after the other. Gear can be put on at once.</summary>
public class NewThings : Component
{
    private const int Wait = 10;
    private const int NewText = 1100;
    private const int LevelText = 1102;
    private const int SeasonText = 1104;
    private const int SeasonSign = 24000041;

    private static readonly Color Quiet = new(0.85f, 0.78f, 0.96f);

    /// <summary>Levels that nobody has celebrated yet.</summary>
    [Lasts(Until.AnotherPlayer)] private static int levels;

    [Authored] public Text headline;
    [Authored] public Good good;
    [Authored] public Text goodName;
    [Authored] public Text level;
    [Authored] public Button wear;
    [Authored] public Button close;

    private Action reset;
    private Action putOn;

    private static GameData Data => DataManager.GameData;

    /// <summary>Set by the notice of its start.</summary>
    private static Variable NewSeason => Globals.Find("g_IsNewSeason");

    static NewThings() => StaticState.Of(typeof(NewThings));

    public static bool Any => levels > 0 || NewSeason?.Bool == true || Unseen().Count > 0;

    /// <summary>Heroes and gear by their ids, of which no two are equal.</summary>
    internal static HashSet<int> Unseen() =>
    [
        .. Data.Hero.Where(static hero => hero.IsFirstGet).Select(static hero => hero.HeroId),
        .. Data.Skin.Where(static skin => skin.IsFirstGet).Select(static skin => skin.SkinId),
        .. Data.Weapon.Where(static weapon => weapon.IsFirstGet).Select(static weapon => weapon.Id),
        .. Data.HeadWear.Where(static wear => wear.IsFirstGet).Select(static wear => wear.Id),
        .. Data.Force.Where(static force => force.IsFirstGet).Select(static force => force.Id),
    ];

    internal static void Mark(HashSet<int> unseen)
    {
        Data.Hero.ForEach(hero => hero.IsFirstGet |= unseen.Contains(hero.HeroId));
        Data.Skin.ForEach(skin => skin.IsFirstGet |= unseen.Contains(skin.SkinId));
        Data.Weapon.ForEach(weapon => weapon.IsFirstGet |= unseen.Contains(weapon.Id));
        Data.HeadWear.ForEach(wear => wear.IsFirstGet |= unseen.Contains(wear.Id));
        Data.Force.ForEach(force => force.IsFirstGet |= unseen.Contains(force.Id));
    }

    public static void AddLevels(int count) => levels += count;

    protected override void OnActivated() => ShowNext();

    protected override void OnStart()
    {
        close.Clicked.Add(Next);
        wear.Clicked.Add(() =>
        {
            putOn();
            Next();
        });
    }

    private void Next()
    {
        reset?.Invoke();
        if (Any)
            ShowNext();
        else
            UIManager.Ins.Alive()?.SendEvent("Unlocked", "AllSeenEvent");
    }

    private void ShowNext()
    {
        bool isLevel = levels > 0;
        level.Object.Parent.SetActive(isLevel);
        good.SetActive(!isLevel);
        goodName.SetActive(!isLevel);
        if (isLevel)
        {
            levels = 0;
            Prepare(LevelText, null, null);
            level.Value = Login.level.ToString(System.Globalization.CultureInfo.InvariantCulture);
        }
        else if (NewSeason?.Bool == true)
            ShowSeason();
        else if (Data.Hero.Find(static hero => hero.IsFirstGet) is { } hero)
            Show(hero.HeroId, () => SeeDressed(hero), null);
        else if (Data.Weapon.Find(static weapon => weapon.IsFirstGet) is { } weapon)
            Show(weapon.Id, () => weapon.IsFirstGet = false, () => UIEventSystem.DispachEvent(ZyQUIEvent.ChangeWeapon, weapon.HeroId, weapon.Id, Wait));
        else if (Data.Skin.Find(static skin => skin.IsFirstGet) is { } skin)
            Show(skin.SkinId, () => skin.IsFirstGet = false, () => UIEventSystem.DispachEvent(ZyQUIEvent.ChangeSkin, skin.SkinId, skin.HeroId, Wait));
        else if (Data.HeadWear.Find(static wear => wear.IsFirstGet) is { } wear)
            Show(wear.Id, () => wear.IsFirstGet = false, () => UIEventSystem.DispachEvent(ZyQUIEvent.ChangeHeadWear, wear.Id, wear.HeroId, Wait));
        else if (Data.Force.Find(static force => force.IsFirstGet) is { } force)
            Show(force.Id, () => force.IsFirstGet = false, () => UIEventSystem.DispachEvent(ZyQUIEvent.ChangeForce, force.Id, force.HeroId, Wait));
    }

    private void ShowSeason()
    {
        Prepare(SeasonText, static () => NewSeason.Bool = false, null);
        good.Show(SeasonSign, 1);
        Languages.Follow(goodName, Login.Season?.NameId ?? GoodInfo.Of(SeasonSign).NameId);
    }

    /// <summary>What a hero brings along he wears already.</summary>
    private static void SeeDressed(Hero hero)
    {
        hero.IsFirstGet = false;
        Data.GetWeaponById(hero.DefWeaponId)?.IsFirstGet = false;
        Data.GetSkinBySkinId(hero.DefSkinId)?.IsFirstGet = false;
        Data.GetHeadWearById(hero.DefHeadWearId)?.IsFirstGet = false;
        Data.GetForceById(hero.DefForceId)?.IsFirstGet = false;
    }

    private void Show(int id, Action whenSeen, Action whenWorn)
    {
        Prepare(NewText, whenSeen, whenWorn);
        good.Show(id, 1);
        Languages.Follow(goodName, GoodInfo.Of(id).NameId);
    }

    private void Prepare(int headlineText, Action whenSeen, Action whenWorn)
    {
        (reset, putOn) = (whenSeen, whenWorn);
        wear.SetActive(whenWorn is not null);
        close.Get<Image>().Color = whenWorn is null ? GameArt.Gold : Quiet;
        Languages.Follow(headline, headlineText);
    }
}

/// <summary>Waits until the player has eyes for what is new: not in a battle, and not while a reward is being shown.</summary>
public class AwaitNews : MachineAction
{
    [Authored] public MachineEvent ready;
    [Authored] public MachineEvent nothing;

    public override void Update()
    {
        if (MakeRoomForBattle.IsBusy || DataManager.GameData.CommonReward.Count > 0)
            return;
        Send(NewThings.Any ? ready : nothing);
    }
}

/// <summary>Remembers that the player has risen.</summary>
public class RememberLevel : MachineAction
{
    [Authored] public Param<int> levels = new();

    public override void Enter()
    {
        NewThings.AddLevels(levels.Value);
        Finish();
    }
}
