namespace Server;

/// <summary>
/// Lets lines in, also when more come than there is room for. Whoever has proved nothing makes room first, the oldest of them; and one
/// address holds only so many places.
/// </summary>
internal sealed class Door(int most, int mostOfAddress)
{
    private readonly List<Link> inside = [];

    public void Admit(Link link)
    {
        inside.RemoveAll(static each => !each.IsOpen);
        inside.Add(link);
        if (inside.Count(IsNeighbour) > mostOfAddress)
            MakeRoom(IsNeighbour);
        else if (inside.Count > most)
            MakeRoom(static _ => true);

        bool IsNeighbour(Link each) => each.From.Equals(link.From);
    }

    /// <summary>In the end it is the newcomer himself.</summary>
    private void MakeRoom(Func<Link, bool> among) => inside.First(each => !each.IsKnown && among(each)).Close();
}
