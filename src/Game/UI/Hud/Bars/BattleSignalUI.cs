using ZyQBase;

namespace ZyQ;

/// <summary>A bubble with a player's head and name that removes itself.</summary>
public class BattleSignalUI : Component
{
    protected float _duration;
    protected float curTime;

    public void Show(string name, Sprite icon, float duration, Transform parent) { /*shape*/ }

    protected override void OnLateUpdate() { /*shape*/ }
}
