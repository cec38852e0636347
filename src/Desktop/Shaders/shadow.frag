#version 330
#ifdef PLANT
in vec2 beam; // where this ray would meet the level of the sea
flat in vec2 gaps; // how wide those between these leaves are, and how long

// Crowns let light through in the same places, however many stand one behind the other: woods have bright patches on their floor.
void main()
{
    if (gaps.x > 2.0)
        return;
    vec2 bent = beam + 0.5 * sin(beam.yx * vec2(2.3, 2.9));
    float round = sin(bent.x * 1.3 + 1.4 * sin(beam.y * 0.61)) * sin(bent.y * 1.1 + 1.3 * sin(beam.x * 0.73 + 0.9));
    float streak = sin(bent.y * 1.7 + 1.6 * sin(beam.x * 0.23));
    float rough = 0.2 * sin(beam.x * 9.1 + 2.0 * sin(beam.y * 3.7)) * sin(beam.y * 8.3);
    if (mix(round, streak, gaps.y) + rough > gaps.x)
        discard;
}
#else
void main()
{
}
#endif
