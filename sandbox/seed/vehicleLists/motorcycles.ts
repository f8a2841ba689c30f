/** Motorcycles. `../vehicles.ts` explains the format. */
export const motorcycles = `
# BMW
F800GS | CHAIN
  2009-2018  0.8 798 L2
R1200GS | SHAFT | Base, Adventure
  2005-2018  1.2 1170 H2
R1250GS | SHAFT | Base, Adventure
  2019-2023  1.3 1254 H2
S1000RR | CHAIN
  2010-      1.0 999 L4

# Ducati
Monster 696 | CHAIN
  2008-2014  0.7 696 V2
Multistrada 1200 | CHAIN | Base, S
  2010-2017  1.2 1198 V2
Panigale V4 | CHAIN | Base, S
  2018-      1.1 1103 V4
Scrambler | CHAIN | Icon, Classic
  2015-      0.8 803 V2

# Harley-Davidson
FLHTCU Electra Glide Ultra Classic | BELT
  1989-1998  1.3 1340 V2 CARB
  1999-2006  1.4 1449 V2
  2007-2019  1.6 1584 V2
FLSTC Heritage Softail Classic | BELT
  1987-1999  1.3 1340 V2 CARB
  2000-2006  1.4 1449 V2
  2007-2017  1.6 1584 V2
FXDB Street Bob | BELT
  2006       1.4 1449 V2
  2007-2017  1.6 1584 V2
XL1200C Sportster 1200 Custom | BELT
  1996-2006  1.2 1200 V2 CARB
  2007-2020  1.2 1200 V2
XL883N Iron 883 | BELT
  2009-2022  0.9 883 V2

# Honda
CB500F | CHAIN
  2013-      0.5 471 L2
CBR600RR | CHAIN
  2003-2024  0.6 599 L4
CBR1000RR | CHAIN
  2004-      1.0 998 L4
CRF450R | CHAIN
  2002-      0.4 449 L1
Gold Wing | SHAFT | Base, Tour
  1988-2000  1.5 1520 H6 CARB
  2001-2017  1.8 1832 H6
  2018-      1.8 1833 H6
Rebel 250 | CHAIN
  1996-2016  0.2 234 L2 CARB
Rebel 500 | CHAIN
  2017-      0.5 471 L2
Shadow Aero 750 | SHAFT
  2004-2024  0.7 745 V2

# Indian
Chief | BELT | Classic, Vintage
  2014-2021  1.8 1811 V2
Scout | BELT | Base, Sixty
  2015-2024  1.1 1133 V2, 1.0 999 V2

# Kawasaki
KLR650 | CHAIN
  1987-2018  0.7 651 L1 CARB
  2022-      0.7 652 L1
Ninja 300 | CHAIN
  2013-2017  0.3 296 L2
Ninja 400 | CHAIN
  2018-2024  0.4 399 L2
Ninja ZX-6R | CHAIN
  1998-      0.6 636 L4
Vulcan 900 | BELT | Classic, Custom
  2006-2024  0.9 903 V2

# KTM
390 Duke | CHAIN
  2015-2023  0.4 373 L1
1290 Super Duke R | CHAIN
  2014-2023  1.3 1301 V2

# Suzuki
DR-Z400S | CHAIN
  2000-2024  0.4 398 L1 CARB
GSX-R600 | CHAIN
  1997-2024  0.6 599 L4
GSX-R750 | CHAIN
  1986-2024  0.7 750 L4
Hayabusa | CHAIN
  1999-2007  1.3 1299 L4
  2008-      1.3 1340 L4
V-Strom 650 | CHAIN
  2004-      0.6 645 V2

# Triumph
Bonneville | CHAIN | Base, T100
  2001-2008  0.8 790 L2 CARB
  2009-2016  0.9 865 L2
Street Triple | CHAIN | Base, R
  2008-2016  0.7 675 L3
  2017-      0.8 765 L3

# Yamaha
MT-07 | CHAIN
  2015-      0.7 689 L2
V Star 650 | SHAFT | Classic, Custom
  1998-2016  0.6 649 V2 CARB
YZF-R1 | CHAIN
  1998-      1.0 998 L4
YZF-R6 | CHAIN
  1999-2020  0.6 599 L4
`;
