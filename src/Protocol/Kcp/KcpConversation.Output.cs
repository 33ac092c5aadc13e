namespace Protocol;

/// <summary>What goes out.</summary>
public sealed partial class KcpConversation
{
    private readonly byte[] datagram;
    private int filled;
    private bool carriesData;
    private bool started;
    private uint nextRound;
    private bool tellWindow;
    private bool askWindow;
    private uint probeAt;
    private int probeWait;

    /// <summary>To be called often; sends once each interval.</summary>
    public void Update(uint now)
    {
        if (!started)
        {
            started = true;
            nextRound = now;
        }
        int late = Compare(now, nextRound);
        if (late < 0)
            return;
        nextRound = late > settings.Interval ? now + (uint)settings.Interval : nextRound + (uint)settings.Interval;
        Flush(now);
    }

    public void Flush(uint now)
    {
        foreach (var (number, time) in acks)
            Add(KcpSegment.Ack, time, number);
        acks.Clear();
        Probe(now);
        if (askWindow)
            Add(KcpSegment.AskWindow, 0, 0);
        if (tellWindow)
            Add(KcpSegment.TellWindow, 0, 0);
        askWindow = tellWindow = false;

        int window = Math.Min(underway.Length, otherWindow);
        while (Compare(sendNext, sendFirst + (uint)window) < 0 && waiting.TryDequeue(out var segment))
        {
            if (segment == last)
                last = null;
            segment.Number = sendNext;
            Underway(sendNext) = segment;
            sendNext++;
        }
        for (uint number = sendFirst; number != sendNext; number++)
        {
            if (Underway(number) is { } segment && IsDue(segment, now))
                Add(segment, now);
        }
        Emit();
    }

    private bool IsDue(KcpSegment segment, uint now)
    {
        if (segment.Sends == 0)
        {
            segment.FirstSentAt = now;
            segment.Patience = patience;
        }
        else if (Compare(now, segment.ResendAt) >= 0)
            segment.Patience = Math.Min(MostPatience, segment.Patience + (settings.NoDelay ? segment.Patience / 2 : Math.Max(segment.Patience, patience)));
        else if (settings.Resend > 0 && segment.Overtaken >= settings.Resend)
            segment.Patience = patience;
        else
            return false;
        if (Compare(now, segment.FirstSentAt) > LostAfter)
            IsLost = true;
        return true;
    }

    private void Add(KcpSegment segment, uint now)
    {
        segment.Sends++;
        segment.Overtaken = 0;
        segment.SentAt = now;
        segment.ResendAt = now + (uint)segment.Patience;
        Room(KcpSegment.HeaderLength + segment.Length);
        KcpSegment.WriteHeader(datagram.AsSpan(filled), id, KcpSegment.Push, segment.Following, FreeWindow, now, segment.Number, receiveNext, segment.Length);
        segment.Data.AsSpan(0, segment.Length).CopyTo(datagram.AsSpan(filled + KcpSegment.HeaderLength));
        filled += KcpSegment.HeaderLength + segment.Length;
        carriesData = true;
    }

    private void Add(byte command, uint time, uint number)
    {
        Room(KcpSegment.HeaderLength);
        KcpSegment.WriteHeader(datagram.AsSpan(filled), id, command, 0, FreeWindow, time, number, receiveNext, 0);
        filled += KcpSegment.HeaderLength;
    }

    private int FreeWindow => Math.Max(0, arrived.Length - ready.Count);

    /// <summary>Asks, more and more seldom, an end that has no room whether it has some by now.</summary>
    private void Probe(uint now)
    {
        if (otherWindow > 0)
        {
            probeWait = 0;
            return;
        }
        if (probeWait == 0)
        {
            probeWait = FirstProbe;
            probeAt = now + FirstProbe;
        }
        else if (Compare(now, probeAt) >= 0)
        {
            askWindow = true;
            probeWait = Math.Min(MostProbe, probeWait + probeWait / 2);
            probeAt = now + (uint)probeWait;
        }
    }

    private void Room(int count)
    {
        if (filled + count > datagram.Length)
            Emit();
    }

    private void Emit()
    {
        if (filled == 0)
            return;
        output(datagram.AsSpan(0, filled), carriesData);
        filled = 0;
        carriesData = false;
    }
}
