using ZyQBase;

namespace ZyQ;

public partial class SkillAltar
{
    public void SetAllyProgress(float progress) { /*shape*/ }
    public void SetEnemyProgress(float progress) { /*shape*/ }
    protected void PlayBuildingCircleEffect(string building, string circle) { /*shape*/ }
}
