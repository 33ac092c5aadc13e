using System.Globalization;

namespace ZyQ;

/// <summary>The guilds' page: one's own, or those that one could join.</summary>
public class GuildScreen : Component
{
    private const int Guilds = 1420;

    [Authored] public SceneObject own, others;
    [Authored] public Text title;
    [Authored] public Image sign;
    [Authored] public Text members;
    [Authored] public Text stars;
    [Authored] public Text words;
    [Authored] public TextField newWords;

    /// <summary>What only those see who may change the guild's words, or decide about applications.</summary>
    [Authored] public SceneObject[] forLeaders, forDeciders;

    private static GuildData Mine => Login.guildData;

    protected override void OnActivated() => Refresh();

    [Scripted]
    public void Refresh()
    {
        bool isMember = Mine.curUserGuildID.Length > 0;
        own.SetActive(isMember);
        others.SetActive(!isMember);
        if (!isMember)
        {
            Languages.Follow(title, Guilds);
            return;
        }
        // The guild's own name follows no language.
        if (title.Get<LocalisedLabel>() is { } label && label.Alive() is not null)
            label.Term = "";
        title.Value = Mine.curUserGuildName;
        GameArt.Show(sign, GameArt.Named(Mine.curUserGuildIcon.Length > 0 ? Mine.curUserGuildIcon : "Guild"));
        members.Value = string.Create(CultureInfo.InvariantCulture, $"{DataManager.GameData.GuildMembers.Count}/{DataManager.Constant.MaxGuildPlayer}");
        int sum = 0;
        foreach (var member in DataManager.GameData.GuildMembers)
            sum += member.HonorStar;
        stars.Value = string.Create(CultureInfo.InvariantCulture, $"★ {sum}");
        words.Value = Mine.curUserDeclaration;
        bool leads = GuildRights.Has(JurisdictionType.GuildBase);
        words.SetActive(!leads);
        if (!newWords.IsFocused)
            newWords.Value = Mine.curUserDeclaration;
        foreach (var part in forLeaders)
            part.SetActive(leads);
        foreach (var part in forDeciders)
            part.SetActive(GuildRights.Has(JurisdictionType.ApplyList));
    }

    /// <summary>Country and sign stay.</summary>
    [Scripted]
    public void SaveWords() => UIEventSystem.DispachEvent(ZyQUIEvent.GuildModifyInfoReq, Mine.curUserCountryId, Mine.curUserGuildIconId, newWords.Value.Trim());
}
