/*
 * Dresses the first screen from what is known without loading anything: the device's language
 * picks the name picture, and a stored setting picks logo or bar.
 */
namespace ZyQ;

/// <summary>The very first picture: the game's name, and either its sign or the bar.</summary>
public class LoadingSystem : Component
{
    public static LoadingSystem _instance;

    [Authored] public SceneObject bar_loading_BG;
    [Authored] public SceneObject logoObj;
    [Authored] public Image logoBg;
    [Authored] public Sprite mainlandGameNameBG;
    [Authored] public Sprite overseasGameNameBG;

    protected override void OnCreated()
    {
        _instance = this;
        bool isMainland = Device.Language is "Chinese" or "ChineseSimplified";
        logoBg.Sprite = isMainland ? mainlandGameNameBG : overseasGameNameBG;
        // LoadSystem.LogoAnimatorIsShow stores 0 for a shown logo and 1 for a hidden one.
        bool showsLogo = Prefs.GetInt(LoadSystem.LogoIsHidden) == 0;
        logoObj.SetActive(showsLogo);
        bar_loading_BG.SetActive(!showsLogo);
    }
}
