using ZyQBase;

namespace ZyQ;

/// <summary>Changes of what the hero can do: passives, replaced skills, another hero from the next respawn on.</summary>
public partial class Player
{
    protected string switchHeroResId;

    /// <summary>One record of charges for each skill that has them. Called once the list of skills is final.</summary>
    public void BuildSkillAccumulates() { /*shape*/ }

    public void AddOnePassiveSkill(string skillId) { /*shape*/ }

    public void ReplaceSkill(string replaceSkillResId, string newSkillResId) { /*shape*/ }

    public void ChangeHero(int heroId) { /*shape*/ }

    public override void Respawn(Vec2 position) { /*shape*/ }
}
