namespace Songfeng.Art.Fronts;

/// <summary>A kind of place. (0, 0) is the middle of the ground line; people stand below it.</summary>
/// <param name="Sign">What is written there if the place has no name.</param>
/// <param name="Draw">With the name, and whether only what every such place has.</param>
/// <param name="Deck">So far above the ground line are the feet of the few who stand in it and not before it.</param>
/// <param name="Stone">Where one stands with its name on it; none at 0.</param>
readonly record struct Front(string Sign, Action<SKCanvas, string, bool> Draw, float Deck = 0, float Stone = 0);

/// <summary>What one place has that others of its kind have not.</summary>
/// <param name="Alone">All of the picture: nothing of its kind is drawn.</param>
/// <param name="Deck">As that of a <see cref="Front"/>, which counts for nothing in a picture that is <paramref name="Alone"/>.</param>
/// <param name="Stone">The same.</param>
readonly record struct Own(Action<SKCanvas> Draw, bool Alone = false, float Deck = 0, float Stone = 0);
