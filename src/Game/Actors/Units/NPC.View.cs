using ZyQBase;

namespace ZyQ;

public partial class NPC
{
    [Authored] public string origSkinMaterialName;
    [Authored] public string allySkinResId, enemySkinResId;

    protected Image durationHPIcon, durationIconBg;
}
