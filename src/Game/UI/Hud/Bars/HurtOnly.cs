namespace ZyQ;

/// <summary>Keeps a building's bar out of sight until something is missing from it.</summary>
public class HurtOnly : Component
{
    [Authored] public SceneObject bar;
    [Authored] public Image fill;

    protected override void OnLateUpdate() => bar.SetActive(fill.Fill < 1);
}
