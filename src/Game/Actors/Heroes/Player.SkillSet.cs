using ZyQBase;

namespace ZyQ;

/// <summary>Changes of what the hero can do: passives, replaced skills, another hero from the next respawn on.</summary>
public partial class Player
{
    protected string switchHeroResId;

    public void AddOnePassiveSkill(string skillId) { /*shape*/ }

    public void ReplaceSkill(string replaceSkillResId, string newSkillResId) { /*shape*/ }

    public void ChangeHero(int heroId) { /*shape*/ }

    public override void Respawn(Vec2 position) { /*shape*/ }
}
