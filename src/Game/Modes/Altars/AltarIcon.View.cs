/*
 * Keeps an altar's minimap icon in place and switches its marks and its countdown text. The altar
 * calls Show once as it spawns, then SetPos in each Tick; both remember the position, so that
 * FollowMap can apply it again once there is a map. The open, own and enemy marks exclude each
 * other, because each change goes through ResetAll first.
 */
using System.Globalization;

namespace ZyQ;

/// <summary>An altar on the minimap. Its marks are hidden by moving them away, never by deactivation.</summary>
public class AltarIcon : Component
{
    [Authored] public SceneObject openIcon;

    /// <summary>After the own side has destroyed it.</summary>
    [Authored] public SceneObject selfIcon;
    [Authored] public SceneObject enemyIcon;

    /// <summary>Seconds until it opens.</summary>
    [Authored] public Text text;

    private Vec3 place;

    private static MiniMap Map => UIBattle.Ins.Alive()?.miniMap.Alive();

    public void Show(Vec3 worldPos)
    {
        // Stored before the map is asked for, since Map may still be null here and FollowMap needs
        // the value.
        place = worldPos;
        Map.Alive()?.DisplayIcon(Object, worldPos);
        Transform.LocalScale = Vec3.One;
        Transform.LocalRotation = Rot.Identity;
        KeepUpright();
    }

    public void SetPos(Vec3 worldPos)
    {
        place = worldPos;
        Map.Alive()?.SetIconPos(Object, worldPos);
        KeepUpright();
    }

    /// <summary>An altar stands before the map that it is drawn on is known.</summary>
    public void FollowMap() => SetPos(place);

    public void ShowCD(int seconds)
    {
        if (text.Alive() is null)
            return;
        // Only the text is touched, so a countdown can stand beside whichever mark is shown.
        Common.ShowUI(text.Transform, true);
        text.Value = seconds.ToString(CultureInfo.InvariantCulture);
    }

    public void HideCDText() => Show(text.Alive()?.Object, false);

    public void PlayOpenAnim()
    {
        ResetAll();
        Show(openIcon, true);
    }

    public void PlayOccupyAnim(bool isSelf)
    {
        // Without this reset the open mark would stay visible under the new one.
        ResetAll();
        Show(isSelf ? selfIcon : enemyIcon, true);
    }

    public void ResetAll()
    {
        Show(openIcon, false);
        Show(selfIcon, false);
        Show(enemyIcon, false);
    }

    public void DestroyTimeIcon() => Object.Destroy();

    protected override void OnCreated()
    {
        // Show only moves a mark, so one left inactive in the prefab would never appear. All are
        // activated first and then moved away.
        openIcon.Alive()?.SetActive(true);
        selfIcon.Alive()?.SetActive(true);
        enemyIcon.Alive()?.SetActive(true);
        text.Alive()?.Object.SetActive(true);
        ResetAll();
        HideCDText();
    }

    private static void Show(SceneObject mark, bool isShown)
    {
        if (mark.Alive() is not null)
            Common.ShowUI(mark.Transform, isShown);
    }

    private void KeepUpright()
    {
        if (text.Alive() is not null)
            GameLogicProcess.MirrorTransform(text.Transform);
    }
}
