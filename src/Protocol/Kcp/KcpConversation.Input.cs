using System.Buffers.Binary;

namespace Protocol;

/// <summary>What comes in.</summary>
public sealed partial class KcpConversation
{
    private readonly List<(uint Number, uint Time)> acks = [];
    private int roundTrip;
    private int roundTripSpread;
    private int patience = 200;

    /// <summary>Reads a datagram. False when it is none of this conversation's; what was read till then holds.</summary>
    public bool Input(ReadOnlySpan<byte> data, uint now)
    {
        if (data.Length < KcpSegment.HeaderLength)
            return false;
        bool acknowledged = false;
        uint newest = 0;
        uint newestTime = 0;
        while (data.Length >= KcpSegment.HeaderLength)
        {
            uint time = Read(data, 8);
            uint number = Read(data, 12);
            uint length = Read(data, 20);
            byte command = data[4];
            if (Read(data, 0) != id || length > data.Length - KcpSegment.HeaderLength || command is < KcpSegment.Push or > KcpSegment.TellWindow)
                return false;
            otherWindow = BinaryPrimitives.ReadUInt16LittleEndian(data[6..]);
            AcknowledgeBefore(Read(data, 16));
            var body = data.Slice(KcpSegment.HeaderLength, (int)length);
            switch (command)
            {
                case KcpSegment.Push:
                    Accept(number, time, data[5], body);
                    break;
                case KcpSegment.Ack:
                    // A time from outside: nothing has been under way for longer.
                    if (now - time <= LostAfter)
                        Measure((int)(now - time));
                    Acknowledge(number);
                    if (!acknowledged || Compare(number, newest) > 0)
                        (newest, newestTime) = (number, time);
                    acknowledged = true;
                    break;
                case KcpSegment.AskWindow:
                    tellWindow = true;
                    break;
            }
            data = data[(KcpSegment.HeaderLength + (int)length)..];
        }
        if (acknowledged)
            CountOvertaken(newest, newestTime);
        return true;
    }

    private void Accept(uint number, uint time, byte following, ReadOnlySpan<byte> body)
    {
        if (Compare(number, receiveNext + (uint)arrived.Length) >= 0)
            return;
        acks.Add((number, time));
        if (Compare(number, receiveNext) < 0)
            return;
        ref var place = ref Arrived(number);
        if (place != null)
            return;
        place = NewSegment();
        place.Number = number;
        place.Following = following;
        place.Fill(body);
        MoveArrived();
    }

    private void MoveArrived()
    {
        while (ready.Count < arrived.Length)
        {
            ref var next = ref Arrived(receiveNext);
            if (next == null)
                return;
            ready.Enqueue(next);
            next = null;
            receiveNext++;
        }
    }

    private void AcknowledgeBefore(uint number)
    {
        // Numbers from outside: only what is under way can be acknowledged.
        if (number - sendFirst > sendNext - sendFirst)
            return;
        while (sendFirst != number)
        {
            Release(sendFirst);
            sendFirst++;
        }
    }

    private void Acknowledge(uint number)
    {
        if (Compare(number, sendFirst) < 0 || Compare(number, sendNext) >= 0)
            return;
        Release(number);
        while (sendFirst != sendNext && Underway(sendFirst) == null)
            sendFirst++;
    }

    private void Release(uint number)
    {
        ref var segment = ref Underway(number);
        if (segment == null)
            return;
        spare.Push(segment);
        segment = null;
    }

    // Only what was sent later counts as having overtaken: a resend must not be taken for lost by the acks of before.
    private void CountOvertaken(uint newest, uint newestTime)
    {
        for (uint number = sendFirst; Compare(number, newest) < 0 && number != sendNext; number++)
        {
            if (Underway(number) is { } segment && Compare(newestTime, segment.SentAt) >= 0)
                segment.Overtaken++;
        }
    }

    private void Measure(int time)
    {
        if (roundTrip == 0)
        {
            roundTrip = time;
            roundTripSpread = time / 2;
        }
        else
        {
            roundTripSpread = (3 * roundTripSpread + Math.Abs(time - roundTrip)) / 4;
            roundTrip = Math.Max(1, (7 * roundTrip + time) / 8);
        }
        int wait = roundTrip + Math.Max(settings.Interval, 4 * roundTripSpread);
        patience = Math.Clamp(wait, settings.NoDelay ? LeastPatience : LeastPatienceDelayed, MostPatience);
    }
}
