/*
 * Handles the three questions that can hold up loading, and the notice about broken files, whose
 * button quits. BindDialogs wires the buttons for quitting, broken files and updating once at
 * start, while AskForFiles wires its own two only when the right to read is missing. A granted
 * right leads on to CheckVersion, and an accepted update to StartUpdate, which ends in
 * FinishUpdate.
 */
namespace ZyQ;

/// <summary>What the player is asked: to read files, to update, to leave.</summary>
public partial class LoadSystem
{
    /// <summary>The machine asks so often itself; then only its own page of rights helps.</summary>
    private const int MostAsked = 2;

    [Authored] public SceneObject updateResourcesTips;
    [Authored] public Text title_Text;
    [Authored] public Text update_Text;
    [Authored] public Text cancel_Text;
    [Authored] public Text confirm_Text;
    [Authored] public SceneObject Tips_Quit;
    [Authored] public Button QuitConfirm;
    [Authored] public Button QuitCancel;
    [Authored] public SceneObject Tips_Permission;
    [Authored] public Button PerConfirm;
    [Authored] public Button PerCancel;
    [Authored] public Text PerText;
    [Authored] public Text PerExitText;
    [Authored] public Text PerConfirmText;
    [Authored] public SceneObject Tips_Broken;
    [Authored] public Button BroConfirm;
    [Authored] public Text BroText;

    /// <summary>Presses of either button of the question for files.</summary>
    protected int allowtimes;

    public void OnAffrimUpdateClick()
    {
        updateResourcesTips.SetActive(false);
        // A click runs outside the guarded requests, so Try is what brings an exception to Stop.
        Try(() => fileUpdateMgr.StartUpdate(FinishUpdate));
    }

    public void OnCancelUpdateClick()
    {
        updateResourcesTips.SetActive(false);
        App.Quit();
    }

    private void BindDialogs()
    {
        QuitConfirm.Alive()?.Clicked.Add(App.Quit);
        BroConfirm.Alive()?.Clicked.Add(App.Quit);
        QuitCancel.Alive()?.Clicked.Add(() => Tips_Quit.SetActive(false));
        // The update buttons have no fields of their own; they are found as parents of their
        // labels.
        confirm_Text.Object.GetInParents<Button>().Alive()?.Clicked.Add(OnAffrimUpdateClick);
        cancel_Text.Object.GetInParents<Button>().Alive()?.Clicked.Add(OnCancelUpdateClick);
    }

    private void AskForUpdate()
    {
        title_Text.Value = newPatch;
        update_Text.Value = string.Format(updateToolTipLanguage, fileUpdateMgr.UpdateSize);
        (cancel_Text.Value, confirm_Text.Value) = (cancel, confirm);
        LogoAnimatorIsShow(false);
        updateResourcesTips.SetActive(true);
    }

    /// <summary>
    /// Call it once only: a second call would add the handlers again, and one press would then
    /// count twice.
    /// </summary>
    private void AskForFiles()
    {
        logoObj.SetActive(false);
        if (Tips_Permission.Alive() is null)
            return;
        PerConfirm.Clicked.Add(AllowFiles);
        PerCancel.Clicked.Add(RefuseFiles);
        Tips_Permission.SetActive(true);
    }

    /// <summary>
    /// Without the right, the first press explains and asks, the second asks again, and the third
    /// opens the page of rights. Once it is granted, the next press goes on to CheckVersion.
    /// </summary>
    private void AllowFiles()
    {
        if (Device.MayReadFiles)
        {
            Tips_Permission.SetActive(false);
            CheckVersion();
            return;
        }
        if (allowtimes == 0)
            ExplainFiles();
        if (allowtimes < MostAsked)
            Device.AskForFiles();
        else
            Device.OpenRights();
        allowtimes++;
    }

    /// <summary>
    /// Shares its counter with AllowFiles, so it explains only if it is the very first press; after
    /// any earlier press of either button it quits.
    /// </summary>
    private void RefuseFiles()
    {
        if (allowtimes > 0)
            App.Quit();
        else
            ExplainFiles();
        allowtimes++;
    }

    private void ExplainFiles() => (PerText.Value, PerExitText.Value, PerConfirmText.Value) = (replacestr, "Exit", "Confirm");
}
