/*
 * Shows one skill's picture and name, and, where the layout has those texts, its description and a
 * line of figures. A null skill hides the panel instead.
 */
using System.Globalization;

namespace ZyQ;

/// <summary>A skill in words: picture, name, what it does and, where there is room, its figures.</summary>
public class SkillPanel : Component
{
    private const int DamageText = 150;
    private const int CooldownText = 151;
    private const int EnergyText = 152;

    [Authored] public Image icon;
    [Authored] public Text skillName;
    [Authored] public Text description;
    [Authored] public Text figures;

    public void Show(SkillInfo skill)
    {
        if (skill is null)
        {
            SetActive(false);
            return;
        }
        GameArt.Show(icon, GameArt.Skill(skill));
        Languages.Follow(skillName, skill.NameId);
        if (description.Alive() is not null)
            Languages.Follow(description, skill.DescId);
        // The line is put together once per call, from the values the skill has now.
        if (figures.Alive() is { } line)
            line.Value = Describe(skill);
    }

    private static string Describe(SkillInfo skill)
    {
        var parts = new List<string>();
        Add(parts, DamageText, skill.SkillHarm);
        Add(parts, CooldownText, skill.SkillCd);
        Add(parts, EnergyText, skill.CostMP);
        return string.Join("   ", parts);
    }

    /// <summary>
    /// The text is a format that takes the value. Zero or less adds nothing: damage 120, cooldown 0
    /// and cost 30 give two parts, with no gap between them for the cooldown.
    /// </summary>
    private static void Add(List<string> parts, int text, int value)
    {
        if (value > 0)
            parts.Add(string.Format(CultureInfo.InvariantCulture, Lang.Text(text), value));
    }
}
