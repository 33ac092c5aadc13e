using ZyQBase;

namespace ZyQ;

/// <summary>Emoji and team signals.</summary>
public partial class Player
{
    protected Fix64 lastUseEmojiTime = Fix64.MinValue;
    protected Fix64 lastUseSignalTime = Fix64.MinValue;

    public void UseEmoji(string emojiId) { /*shape*/ }

    public void UseSginal(int signalID) { /*shape*/ }

    public void SendSignalReq(int signal) { /*shape*/ }

    public void SendSignal(int signal) { /*shape*/ }
}
