namespace ZyQ;

/// <summary>Where the platform shows adverts, one of them pays for a multiple draw.</summary>
public class AdvertOffer : Component
{
    private const int HideText = 1549;

    [Authored] public Button watch;

    /// <summary>No more of them today.</summary>
    [Authored] public Button hide;

    /// <summary>Makes room for the button.</summary>
    [Authored] public SceneObject hint;

    private int pool;

    private bool IsGold => pool == Login.GoldPool;

    private bool CanWatch =>
        TestAndroidCall.instance.Alive() is not null
        && !Login.HasFreeDraw(pool)
        && (IsGold ? Login.userData.goldADeResidueDegree : Login.userData.tokenADResidueDegree) > 0
        && !(IsGold ? Login.userData.goldMaskTodayAD : Login.userData.tokenMaskTodayAD)
        && GameManager.Ins.GetNextWatchVideoTime(pool) == 0;

    protected override void OnStart()
    {
        watch.Clicked.Add(() => Claim.Ask(ZyQUIEvent.AdvertReq, ZyQUIEvent.AdvertSuccess, () => TestAndroidCall.instance.Alive()?.onBtnReward_aaa_Click(pool), pool));
        hide.Clicked.Add(() => Claim.Confirm(Lang.Text(HideText), () => UIEventSystem.DispachEvent(ZyQUIEvent.MaskTodayADReq, pool)));
    }

    protected override void OnActivated() => pool = Get<DrawGrids>().pool;

    protected override void OnUpdate()
    {
        watch.SetActive(CanWatch);
        hint.SetActive(!watch.Active);
    }
}
