// Draws the clans' emblems from shapes and colours: dotnet run emblems.cs
using System.Globalization;
using System.Runtime.CompilerServices;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
const string Ink = "#2B1239";
var folder = Here();

// Outer edge; the field is the same, smaller.
string[] shields =
[
    "M0 -112C30 -92 64 -86 102 -86V2C102 60 60 94 0 116C-60 94 -102 60 -102 2V-86C-64 -86 -30 -92 0 -112Z",
    "M0 -112A112 112 0 1 1 0 112A112 112 0 1 1 0 -112Z",
    "M-98 -104H98V52L0 114L-98 52Z",
    "M0 -114L100 -60V60L0 114L-100 60V-60Z",
    "M-100 -100Q-50 -80 0 -108Q50 -80 100 -100Q84 -40 100 8Q92 76 0 114Q-92 76 -100 8Q-84 -40 -100 -100Z",
    "M0 -114Q34 -84 82 -82Q84 -34 114 0Q84 34 82 82Q34 84 0 114Q-34 84 -82 82Q-84 34 -114 0Q-84 -34 -82 -82Q-34 -84 0 -114Z",
];

// Light, base and dark of the field, and the second colour of its pattern.
(string Light, string Base, string Second)[] fields =
[
    ("#FF8E8E", "#F0506A", "#FFE3D2"), ("#7CCBFF", "#3D8BF0", "#1F4FB0"), ("#9BE86C", "#3FAE58", "#D9F5A8"), ("#D79BFF", "#8B4CE0", "#5B2AA8"),
    ("#FFC46B", "#F08A2E", "#B8481E"), ("#7FEBD8", "#18A094", "#C8F7E6"), ("#8E97E8", "#454AA8", "#FF7A78"), ("#FFB3D4", "#E85C9E", "#A02A78"),
    ("#C9D6EA", "#7F92B8", "#3F5496"),
];

string[] patterns =
[
    "", "M0 -130H130V130H0Z", "M0 -130H130V0H0ZM-130 0H0V130H-130Z", "M-130 60L0 -40L130 60V130L0 34L-130 130Z",
    "M-130 -130H-60L130 60V130H100L-130 -100Z", "M-60 -130H-20V130H-60ZM20 -130H60V130H20Z", "M-130 -36H130V36H-130Z",
];

// Each about 110 high around 0, 0.
string[] charges =
[
    "M-58 40L-68 -34L-30 -8L0 -52L30 -8L68 -34L58 40Z",                                                             // crown
    "M0 -62L14 -44V18H32V32H11V58H-11V32H-32V18H-14V-44Z",                                                            // sword
    "M0 -60L17 -20L60 -17L27 11L38 53L0 30L-38 53L-27 11L-60 -17L-17 -20Z",                                           // star
    "M22 -56A58 58 0 1 0 52 30A46 46 0 1 1 22 -56Z",                                                                  // moon
    "M0 -62L12 -38L36 -50L38 -24L62 -16L46 4L60 28L34 32L26 56L2 44L-22 58L-32 34L-58 30L-46 6L-62 -14L-38 -24L-36 -50L-12 -38Z", // sun
    "M0 -56C38 -56 56 -30 54 -2C53 16 42 22 34 28V50H-34V28C-42 22 -53 16 -54 -2C-56 -30 -38 -56 0 -56Z",              // skull
    "M0 54C-50 18 -62 -8 -56 -32C-48 -60 -12 -56 0 -28C12 -56 48 -60 56 -32C62 -8 50 18 0 54Z",                       // heart
    "M16 -62L-38 8H-8L-20 60L38 -14H8Z",                                                                              // bolt
    "M4 -64C14 -36 48 -20 46 16C45 44 24 58 0 58C-26 58 -46 42 -46 14C-46 -4 -34 -16 -28 -30C-20 -22 -16 -16 -12 -8C-4 -24 0 -42 4 -64Z", // flame
    "M0 -62C20 -28 44 -8 44 18A44 42 0 0 1 -44 18C-44 -8 -20 -28 0 -62Z",                                             // drop
    "M44 -54C56 14 20 52 -18 44L-36 60L-46 50L-30 30C-44 -10 -6 -50 44 -54Z",                                         // leaf
    "M0 -62C30 -62 42 -44 38 -28C58 -22 60 12 30 18H12V56H-12V18H-30C-60 12 -58 -22 -38 -28C-42 -44 -30 -62 0 -62Z",  // tree
    "M-46 -56H-24V-40H-12V-56H12V-40H24V-56H46V-14L34 -4V56H12V30A12 12 0 0 0 -12 30V56H-34V-4L-46 -14Z",             // tower
    "M0 -60A26 26 0 0 1 10 -10V14H30V30H10V40H26V56H-10V-10A26 26 0 0 1 0 -60Z",                                      // key
    "M0 -60A16 16 0 0 1 9 -30V-18H30V-4H9V36Q30 32 38 14L26 16L42 -10L60 14L50 14Q42 56 0 58Q-42 56 -50 14L-60 14L-42 -10L-26 16L-38 14Q-30 32 -9 36V-4H-30V-18H-9V-30A16 16 0 0 1 0 -60Z", // anchor
    "M-64 0Q-30 -44 0 -44Q30 -44 64 0Q30 44 0 44Q-30 44 -64 0Z",                                                      // eye
    "M38 -62C52 -20 30 18 -4 24L-24 58L-36 52L-20 18C-38 -18 -4 -54 38 -62Z",                                         // quill
    "M0 -6C26 -6 44 18 40 38C36 56 14 46 0 46C-14 46 -36 56 -40 38C-44 18 -26 -6 0 -6ZM-44 -30A13 17 0 1 1 -44 4A13 17 0 1 1 -44 -30ZM44 -30A13 17 0 1 1 44 4A13 17 0 1 1 44 -30ZM-17 -58A13 18 0 1 1 -17 -22A13 18 0 1 1 -17 -58ZM17 -58A13 18 0 1 1 17 -22A13 18 0 1 1 17 -58Z", // paw
    "M-60 0Q-24 -42 22 -18L56 -38Q46 0 56 38L22 18Q-24 42 -60 0Z",                                                    // fish
    "M0 -56C40 -56 62 -26 60 0H18L22 44Q0 58 -22 44L-18 0H-60C-62 -26 -40 -56 0 -56Z",                                // mushroom
    "M-34 -48H34L60 -14L0 58L-60 -14Z",                                                                               // gem
    "M0 -62L42 -14H16V56L0 42L-16 56V-14H-42Z",                                                                       // arrow
    "M-50 -54H30Q52 -52 56 -22H18V54Q0 62 -12 54V-22H-50Z",                                                           // hammer
    "M-56 -40Q-20 -30 0 -6Q20 -30 56 -40Q60 20 14 32V56H-14V32Q-60 20 -56 -40Z",                                      // horns
];

// What is cut into a charge, by its number.
Dictionary<int, string> details = new()
{
    [5] = "M-22 -16A11 13 0 1 1 -22 10A11 13 0 1 1 -22 -16ZM22 -16A11 13 0 1 1 22 10A11 13 0 1 1 22 -16ZM-4 14H4V22H-4Z",
    [10] = "M34 -42L-18 36L-24 30ZM20 -22L34 -4L16 -14ZM4 2L20 18L0 10Z",
    [15] = "M0 -24A24 24 0 1 1 0 24A24 24 0 1 1 0 -24Z",
    [16] = "M34 -52L-16 24L-22 20ZM-40 -10L-14 -2L-38 0Z",
    [18] = "M-34 -12A7 7 0 1 1 -34 2A7 7 0 1 1 -34 -12Z",
    [19] = "M-24 -40A11 9 0 1 1 -24 -18A11 9 0 1 1 -24 -40ZM22 -34A12 10 0 1 1 22 -12A12 10 0 1 1 22 -34Z",
};

for (var i = 0; i < 71; i++)
    Save($"ClanIcon{i + 1:00}", Emblem(shields[i % shields.Length], fields[i * 4 % fields.Length], patterns[i * 3 % patterns.Length],
        charges[i % charges.Length], details.GetValueOrDefault(i % charges.Length), (i / charges.Length + i) % 2 == 0));
Save("NoClanIcon", $"""
    <path d="{shields[0]}" fill="#8A93C8" fill-opacity=".35" stroke="{Ink}" stroke-opacity=".55" stroke-width="12" stroke-dasharray="30 22" stroke-linecap="round"/>
    <path d="M-8 -42H8V-8H42V8H8V42H-8V8H-42V-8H-8Z" fill="#C9D6FF" fill-opacity=".8"/>
    """);

static string Emblem(string shield, (string Light, string Base, string Second) field, string pattern, string charge, string? detail, bool isGold)
{
    var (light, dark) = isGold ? ("#FFF3A0", "#F5A623") : ("#FFFFFF", "#B9C8E6");
    return $"""
        <defs>
        <linearGradient id="r" x1="0" y1="0" x2=".5" y2="1"><stop offset="0" stop-color="#FFF08A"/><stop offset="1" stop-color="#E8891E"/></linearGradient>
        <linearGradient id="f" x1="0" y1="0" x2=".4" y2="1"><stop offset="0" stop-color="{field.Light}"/><stop offset=".6" stop-color="{field.Base}"/></linearGradient>
        <linearGradient id="c" x1="0" y1="0" x2=".3" y2="1"><stop offset="0" stop-color="{light}"/><stop offset="1" stop-color="{dark}"/></linearGradient>
        <path id="s" d="{shield}"/><clipPath id="k"><use href="#s" transform="scale(.8)"/></clipPath>
        </defs>
        <g stroke="{Ink}" stroke-linejoin="round">
        <use href="#s" fill="url(#r)" stroke-width="18"/>
        <g clip-path="url(#k)" stroke="none"><path d="M-130 -130H130V130H-130Z" fill="url(#f)"/><path d="{pattern}" fill="{field.Second}"/><path d="M44 -130H130V130H0Q76 10 44 -130Z" fill="{Ink}" opacity=".18"/></g>
        <use href="#s" transform="scale(.8)" fill="none" stroke-width="9"/>
        <path d="{charge}" fill="{Ink}" stroke-width="20"/><path d="{charge}" fill="url(#c)" stroke="none"/>{(detail is null ? "" : $"<path d=\"{detail}\" fill=\"{Ink}\" stroke=\"none\"/>")}
        </g>
        """;
}

void Save(string name, string drawing) => File.WriteAllText(Path.Combine(folder, name + ".svg"),
    $"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 256 256\"><g transform=\"translate(128 128)\">\n{drawing}\n</g></svg>\n".Replace("<path d=\"\" fill", "<path d=\"M0 0\" fill"));

static string Here([CallerFilePath] string path = "") => Path.GetDirectoryName(path)!;
